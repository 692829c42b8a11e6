import { useEffect, useEffectEvent, useState } from 'react';
import { today } from '@/core/utils/dates';
import { onForeground } from '@/platform/appState';

const MINUTE = 60_000;

/**
 * Calls `begin` when the next day has begun, as apps stay open overnight: at midnight, or when the user comes back to the
 * app.
 */
export function useNewDay(begin: (day: string) => unknown) {
  const run = useEffectEvent(begin);
  useEffect(() => {
    let day = today();
    const look = () => {
      if (day === today()) return;
      day = today();
      run(day);
    };
    const timer = setInterval(look, MINUTE);
    // Timers stand still in the background.
    const stopWatching = onForeground(look);
    return () => {
      clearInterval(timer);
      stopWatching();
    };
  }, []);
}

/** The current date, "yyyy-MM-dd". The component renders again when the next day begins. */
export function useToday() {
  const [day, setDay] = useState(today);
  useNewDay(setDay);
  return day;
}
