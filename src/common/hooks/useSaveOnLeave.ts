import { useEffect, useEffectEvent } from 'react';
import { isCovered, toast } from '@/common/dialog';
import { onBackground, onForeground } from '@/platform/appState';

interface Options {
  /** Resolves to true if the server now has everything that was entered. */
  save: () => Promise<boolean>;
  close: () => void;
  /** Shown when the user returns: where the draft is. */
  done: string;
}

/**
 * Saves a draft when the user leaves the app. Closes the screen if that worked, unless the user has returned already or
 * has a dialog open.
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
