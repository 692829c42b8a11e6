const two = (value: number) => String(value).padStart(2, '0');

/** A position in a medium: "00:MM:SS". The hours stay 00; the minutes go on past 59. */
export function formatTime(seconds: number) {
  const whole = Math.floor(seconds) || 0;
  return `00:${two(Math.floor(whole / 60))}:${two(whole % 60)}`;
}
