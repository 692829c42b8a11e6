import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { useNavigation } from '@/common/navigation';
import { onBackKey } from '@/platform/backKey';

/** Calls `back` for the back key (in a browser: the back button), except while another screen covers this one. */
export function useBackKey(back: () => void) {
  // Kept from the first render: subscribing again would make this listener run before those of open dialogs.
  const [navigation] = useState(useNavigation());
  const pressed = useEffectEvent(back);
  // A layout effect: the screen can't be seen before it has run, so no press closes it without calling `back`.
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
