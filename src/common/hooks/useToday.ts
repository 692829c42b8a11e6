import { useEffect, useState } from 'react';
import { today } from '@/core/utils/dates';
import { onForeground } from '@/platform/appState';

const MINUTE = 60_000;

/** The current date, "yyyy-MM-dd". The component renders again when the next day begins, as apps stay open overnight. */
export function useToday() {
  const [day, setDay] = useState(today);
  useEffect(() => {
    const look = () => setDay(today());
    const timer = setInterval(look, MINUTE);
    // Timers stand still in the background.
    const stopWatching = onForeground(look);
    return () => {
      clearInterval(timer);
      stopWatching();
    };
  }, []);
  return day;
}
