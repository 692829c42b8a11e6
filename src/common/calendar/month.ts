import { addDate, getCurrMonthDays, serverDate } from '@/core/utils/dates';

export const WEEKDAYS = ['日', '一', '二', '三', '四', '五', '六'];

/** Days outside can't be chosen. */
export const FIRST_DAY = '2012-03-01';
export const LAST_DAY = '2042-05-30';

export interface DayMark {
  /** The chosen day. */
  selected?: boolean;
  /** A dot: something is on that day. */
  marked?: boolean;
  /** The day lies within the chosen range. */
  within?: boolean;
}

/** What a screen reader says for a day. */
export const dayLabel = (day: string, { selected, within, marked }: DayMark = {}) =>
  [day, (selected || within) && '已选中', marked && '有安排'].filter(Boolean).join(' ');

export const dateOf = (day: string) => serverDate(day) ?? new Date();

/** All days from the first to the last. */
export function daysBetween(start: string, end: string): string[] {
  const days: string[] = [];
  for (let day = start; day <= end; day = addDate(day)) days.push(day);
  return days;
}

/** Always six weeks from Sunday on, so that no month is higher than another; undefined for days of other months. */
export function monthGrid(day: string): (string | undefined)[][] {
  const { allDay } = getCurrMonthDays(day);
  const before = dateOf(allDay[0]).getDay();
  return Array.from({ length: 6 }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => allDay[week * 7 + weekday - before]),
  );
}
