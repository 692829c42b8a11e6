import { type Ref, useImperativeHandle, useRef } from 'react';
import { actionSheet } from '@/common/dialog';
import { QKI18n } from '@/core/text';

export interface ChooseMenuHandle {
  /**
   * `onChoose` is called with the index of the chosen item, but not for "取消". While the menu is open, a further call
   * only replaces `onChoose`.
   */
  show: (title: string, items: readonly string[], onChoose: (index: number) => void) => void;
}

/** The delay after a tap, so that the menu has closed before the screen acts. */
const REPORT_AFTER = 700;

/** An action menu that a screen opens through a ref. New code should call `actionSheet`. */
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
