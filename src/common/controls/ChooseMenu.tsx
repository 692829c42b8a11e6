import { type Ref, useImperativeHandle, useRef } from 'react';
import { actionSheet } from '@/common/dialog';
import { QKI18n } from '@/core/text';

export interface ChooseMenuHandle {
  /** `onChoose` gets the index of the chosen item; "取消" calls nothing. While it is open, only `onChoose` changes. */
  show: (title: string, items: readonly string[], onChoose: (index: number) => void) => void;
}

/** From the tap to the report: the menu has gone before the screen acts. */
const REPORT_AFTER = 700;

/** A menu of actions that a screen holds by reference. New code calls `actionSheet` itself. */
export function ChooseMenu({ ref }: { ref?: Ref<ChooseMenuHandle> }) {
  const choose = useRef<(index: number) => void>(undefined);
  const isOpen = useRef(false);
  useImperativeHandle(
    ref,
    () => ({
      async show(title, items, onChoose) {
        choose.current = onChoose;
        if (isOpen.current) return;
        isOpen.current = true;
        const options = [...items, QKI18n.get('cancel')];
        const index = await actionSheet({ title: title.trim(), options, dismissable: false });
        isOpen.current = false;
        if (index < items.length) setTimeout(() => choose.current?.(index), REPORT_AFTER);
      },
    }),
    [],
  );
  return null;
}
