import { twoDigits } from '@/core/utils/dates';

/** Formats a time as "00:MM:SS". The hours stay 00, and minutes can exceed 59. */
export function formatTime(seconds: number) {
  const whole = Math.floor(seconds) || 0;
  return `00:${twoDigits(Math.floor(whole / 60))}:${twoDigits(whole % 60)}`;
}
