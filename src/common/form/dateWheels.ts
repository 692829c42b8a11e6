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
type Numbers = Record<Part, number>;

const read = (date: Date): Numbers => ({
  year: date.getFullYear(),
  month: date.getMonth() + 1,
  day: date.getDate(),
  hour: date.getHours(),
  minute: date.getMinutes(),
});
const daysIn = (year: number, month: number) => new Date(year, month, 0).getDate();

const lowest: Numbers = { year: 1900, month: 1, day: 1, hour: 0, minute: 0 };
const highest = ({ year, month }: Numbers): Numbers => ({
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
export function range(date: Date, part: Part, { min, max }: DateLimits): [first: number, last: number] {
  const now = read(date);
  const larger = order.slice(0, order.indexOf(part));
  const onLimit = (limit: Date | undefined) => limit && larger.every((each) => read(limit)[each] === now[each]);
  return [onLimit(min) ? read(min!)[part] : lowest[part], onLimit(max) ? read(max!)[part] : highest(now)[part]];
}

/** Changes one part of the date. A day that the new month lacks becomes its last one. */
export function withPart(date: Date, part: Part, value: number, limits: DateLimits): Date {
  const next = { ...read(date), [part]: value };
  const day = Math.min(next.day, daysIn(next.year, next.month));
  return within(new Date(next.year, next.month - 1, day, next.hour, next.minute), limits);
}

export const partOf = (date: Date, part: Part) => read(date)[part];
