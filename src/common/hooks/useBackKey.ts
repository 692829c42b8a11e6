import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { useNavigation } from '@/common/navigation';
import { onBackKey } from '@/platform/backKey';

/** Gives the back key to `back`, except while another screen lies over this one. */
export function useBackKey(back: () => void) {
  // The first one serves to the end: listening anew would put this screen before the dialogs that lie over it.
  const [navigation] = useState(useNavigation());
  const pressed = useEffectEvent(back);
  // Before the screen is seen: a press that comes sooner than a later effect would go the stack's plain way back.
  useLayoutEffect(() => {
    let covered = false;
    const listeners = [
      navigation.addListener('willBlur', () => {
        covered = true;
      }),
      navigation.addListener('didFocus', () => {
        covered = false;
      }),
    ];
    const stop = onBackKey(() => {
      if (covered) return false;
      pressed();
      return true;
    });
    return () => {
      stop();
      for (const listener of listeners) listener.remove();
    };
  }, [navigation]);
}
