export const twoDigits = (number: number) => String(number).padStart(2, '0');

/** A day near today as "yyyy-MM-dd": `day(-1)` is yesterday. With a time: `day(1, '09:30:00')`. */
export function day(offset = 0, time = '') {
  const date = new Date();
  date.setDate(date.getDate() + offset);
  const text = `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
  return time ? `${text} ${time}` : text;
}

/** This moment as "yyyy-MM-dd hh:mm:ss". */
export const now = () => day(0, new Date().toTimeString().slice(0, 8));

/** A "yyyy-MM-dd" date in the format of the server's serialiser: its midnight in China. */
export const wireDate = (date?: string) =>
  `/Date(${date ? new Date(`${date}T00:00+08:00`).getTime() : -62135596800000})/`;
