import { type ReactNode, useState } from 'react';
import { Overlay } from '@/common/dialog';
import type { PickerOption } from './options';

/** A sheet rendered by its field, so that it updates when its list has loaded. `take` gets the choice, if any. */
export function useSheet(label: string | undefined, take: (chosen: PickerOption[]) => void) {
  const [isOpen, setOpen] = useState(false);
  const answer = (chosen?: PickerOption[]) => {
    setOpen(false);
    if (chosen) take(chosen);
  };
  const draw = (sheet: ReactNode) =>
    isOpen && (
      <Overlay label={label} onClose={() => answer()}>
        {sheet}
      </Overlay>
    );
  return { open: () => setOpen(true), answer, draw };
}
