import { useEffectEvent } from 'react';
import { useNavigation } from '@/common/navigation';
import { onBackKey } from '@/platform/backKey';
import { useOnOpen } from './useOnOpen';

/** Gives the back key to `back`, except while another screen lies over this one. */
export function useBackKey(back: () => void) {
  const navigation = useNavigation();
  const pressed = useEffectEvent(back);
  useOnOpen(() => {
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
  });
}
