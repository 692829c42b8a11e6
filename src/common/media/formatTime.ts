import { twoDigits } from '@/core/utils/dates';

/** A position in a medium: "00:MM:SS". The hours stay 00; the minutes go on past 59. */
export function formatTime(seconds: number) {
  const whole = Math.floor(seconds) || 0;
  return `00:${twoDigits(Math.floor(whole / 60))}:${twoDigits(whole % 60)}`;
}
