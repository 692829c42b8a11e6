import { useEffect, useEffectEvent, useState } from 'react';
import { today } from '@/core/utils/dates';
import { onForeground } from '@/platform/appState';

const MINUTE = 60_000;

/**
 * Calls `begin` when the next day has begun, as apps stay open overnight: at midnight, or when the user comes back to the
 * app.
 */
export function useNewDay(begin: (day: string) => unknown, dayNow = today) {
  const run = useEffectEvent(begin);
  useEffect(() => {
    let day = dayNow();
    const look = () => {
      if (day === dayNow()) return;
      day = dayNow();
      run(day);
    };
    const timer = setInterval(look, MINUTE);
    // Timers stand still in the background.
    const stopWatching = onForeground(look);
    return () => {
      clearInterval(timer);
      stopWatching();
    };
  }, [dayNow]);
}

/** The current date, "yyyy-MM-dd", or `newestDay`. The component renders again when the next day begins. */
export function useToday(dayNow = today) {
  const [day, setDay] = useState(dayNow);
  useNewDay(setDay, dayNow);
  return day;
}
