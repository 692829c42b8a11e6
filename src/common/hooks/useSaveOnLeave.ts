import { useEffect, useEffectEvent } from 'react';
import { isCovered, toast } from '@/common/dialog';
import { onBackground, onForeground } from '@/platform/appState';

interface Options {
  /** Tells whether the server now has all that the screen holds. */
  save: () => Promise<boolean>;
  close: () => void;
  /** Tells the user on return where it was saved. */
  done: string;
}

/**
 * Saves a draft when the user leaves the app. The screen closes if that worked, unless the user is back already or has a
 * dialog open.
 */
export function useSaveOnLeave({ save, close, done }: Options) {
  const left = useEffectEvent(async (isAway: () => boolean) => {
    if (!(await save()) || !isAway() || isCovered()) return;
    close();
    const stop = onForeground(() => {
      stop();
      toast(done);
    });
  });
  useEffect(() => {
    let away = false;
    const stops = [
      onBackground(() => {
        away = true;
        void left(() => away);
      }),
      onForeground(() => {
        away = false;
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, []);
}
