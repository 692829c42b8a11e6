import { addDate, addMonths, chinaTime, convertJSONDateToJSDateObject, dateFormat, dayText, today } from './dates';

type PeriodUnit = 'day' | 'week' | 'month';

export interface Period {
  /** The first and the last day, as "yyyy-MM-dd". */
  start: string;
  end: string;
  title: string;
}

const WEEK = 7 * 24 * 60 * 60 * 1000;

/** Week 1 holds 1 January, so a week belongs to the year of its Saturday. */
function weekNumber(saturday: string): number {
  const newYear = `${saturday.slice(0, 4)}-01-01`;
  return Math.floor((Date.parse(saturday) - Date.parse(newYear)) / WEEK) + 1;
}

/** The day, the week (Sunday to Saturday) or the month that lies `back` steps before the current one. */
export function periodOf(unit: PeriodUnit, back: number, today = new Date()): Period {
  if (unit === 'day') {
    const day = addDate(today, -back);
    return { start: day, end: day, title: ['今天', '昨天'][back] ?? day };
  }
  if (unit === 'week') {
    const start = addDate(today, -today.getDay() - 7 * back);
    const end = addDate(start, 6);
    return { start, end, title: ['本周', '上周'][back] ?? `第${weekNumber(end)}周` };
  }
  const start = addMonths(dateFormat(today, 'yyyy-MM-01'), -back);
  const month = convertJSONDateToJSDateObject(start).getMonth() + 1;
  return { start, end: addDate(addMonths(start, 1), -1), title: ['本月', '上月'][back] ?? `${month}月` };
}

/**
 * The end of a period up to now: the later of today here and in China. Servers date new records by China's day, which can
 * be tomorrow here.
 */
export function newestDay(): string {
  const there = chinaTime(Date.now())!.slice(0, 10);
  return [today(), there].sort()[1];
}

/** First and last day of the week or month (30 days) that ends with the date, by default with `newestDay`. */
export function lastWeekOrMonthDate(date?: Date | null, kind?: string): [start: string, end: string] {
  const end = date ? dayText(date) : newestDay();
  return [addDate(end, kind === 'month' ? -30 : -6), end];
}
