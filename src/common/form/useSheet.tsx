import { type ReactNode, useState } from 'react';
import { Overlay } from '@/common/dialog';
import type { PickerOption } from './options';

/** A sheet that its field draws, so that it fills when its list comes. `take` gets the choice, if one was made. */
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
