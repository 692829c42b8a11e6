export type DateMode = 'year' | 'month' | 'date' | 'datetime' | 'time';

type Part = 'year' | 'month' | 'day' | 'hour' | 'minute';

export const partsOf: Record<DateMode, readonly Part[]> = {
  year: ['year'],
  month: ['year', 'month'],
  date: ['year', 'month', 'day'],
  datetime: ['year', 'month', 'day', 'hour', 'minute'],
  time: ['hour', 'minute'],
};

const order: readonly Part[] = ['year', 'month', 'day', 'hour', 'minute'];
export type DateNumbers = Record<Part, number>;

export const numbersOf = (date: Date): DateNumbers => ({
  year: date.getFullYear(),
  month: date.getMonth() + 1,
  day: date.getDate(),
  hour: date.getHours(),
  minute: date.getMinutes(),
});
const daysIn = (year: number, month: number) => new Date(year, month, 0).getDate();

const lowest: DateNumbers = { year: 1900, month: 1, day: 1, hour: 0, minute: 0 };
const highest = ({ year, month }: DateNumbers): DateNumbers => ({
  year: 2100,
  month: 12,
  day: daysIn(year, month),
  hour: 23,
  minute: 59,
});

export interface DateLimits {
  min?: Date;
  max?: Date;
}

export const within = (date: Date, { min, max }: DateLimits) => {
  if (min && date < min) return min;
  return max && date > max ? max : date;
};

/** The first and last number of a wheel. A limit only applies if all larger parts of the date equal its own. */
export function range(now: DateNumbers, part: Part, { min, max }: DateLimits): [first: number, last: number] {
  const larger = order.slice(0, order.indexOf(part));
  const onLimit = (limit: Date | undefined) => limit && larger.every((each) => numbersOf(limit)[each] === now[each]);
  return [
    onLimit(min) ? numbersOf(min!)[part] : lowest[part],
    onLimit(max) ? numbersOf(max!)[part] : highest(now)[part],
  ];
}

/** The date of the chosen numbers. A wheel that lacks its number stops at the nearest one: 31 February is the 28th. */
export function dateOf(chosen: DateNumbers, limits: DateLimits): Date {
  const now = { ...chosen };
  for (const part of order) {
    const [first, last] = range(now, part, limits);
    now[part] = Math.min(Math.max(now[part], first), last);
  }
  return within(new Date(now.year, now.month - 1, now.day, now.hour, now.minute), limits);
}
