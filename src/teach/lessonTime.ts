import type { TeachRecord } from '@/core/store/teachRecords';
import { QKI18n } from '@/core/text';
import {
  converWeek,
  dateFormat,
  dateToWeek,
  serverDateUTC,
  showDateInfo,
  showTimeAgo,
  twoDigits,
} from '@/core/utils/dates';
import { type LessonTime, lessonMinutes, periodsText } from '@/core/utils/lessons';
import { sameValue } from '@/core/utils/values';

const MINUTE = 60_000;
/** How long before the lesson the classroom opens. */
const LEAD = 10 * MINUTE;

export const isOffline = (lesson: LessonTime) => sameValue(lesson.teach_way, 1);
export const isOnline = (lesson: LessonTime) => sameValue(lesson.teach_way, 2);

/** In milliseconds. NaN for a lesson without a start time, which then counts as over. */
function timesOf(lesson: LessonTime) {
  const begin = serverDateUTC(lesson.teach_begin_time_GTM)?.getTime() ?? Number.NaN;
  return { begin, end: begin + lessonMinutes(lesson.periods) * MINUTE };
}

export const isOver = (lesson: LessonTime, now: number) => !(now < timesOf(lesson).end);

interface JoinWindow {
  canJoinIn: boolean;
  /** True if the lesson is online and not over. */
  btnEnable: boolean;
  /** The reason why the lesson can't be joined. */
  message: string;
  begin?: number;
  MinBegin?: number;
  MaxEnd?: number;
}

export function isValidClassRoom(lesson: LessonTime, now: number): JoinWindow {
  if (!isOnline(lesson)) return { canJoinIn: false, btnEnable: false, message: '' };
  const { begin, end } = timesOf(lesson);
  const times = { begin, MinBegin: begin - LEAD, MaxEnd: end };
  if (now < times.MinBegin) return { ...times, canJoinIn: false, btnEnable: true, message: QKI18n.get('NotBegining') };
  if (now < end) return { ...times, canJoinIn: true, btnEnable: true, message: '' };
  return { ...times, canJoinIn: false, btnEnable: false, message: QKI18n.get('IsOver') };
}

/** Such as "01:59:59"; the hours can have more than two digits. */
export function countdownText(milliseconds: number) {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000));
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(':');
}

/** "2024-03-05" as "3月05日". */
export const monthAndDay = (date = '') => showDateInfo(date, 2) + showDateInfo(date, 1);

/** The month of a date, such as "2024/3" or "2024-3". */
export const monthText = (date: string | undefined, between: string) =>
  date ? `${date.slice(0, 4)}${between}${Number(date.slice(5, 7))}` : '';

type Dated = Pick<TeachRecord, 'date_group' | 'week' | 'plan_begin_time_short' | 'periods'>;

/** "3月05日 星期二 14:00 2课时". The spaces around the weekday depend on the list. */
export function formatDateInfo(
  { date_group, week, plan_begin_time_short = '', periods }: Dated,
  [before, after] = [' ', ' '],
) {
  const weekday = week === undefined ? dateToWeek(date_group) : converWeek(week);
  return `${monthAndDay(date_group)}${before}${weekday}${after}${plan_begin_time_short} ${periodsText(periods)}`;
}

/** A time in seconds since 1970 as a relative time or a date; empty for 0. */
export function writtenAt(seconds = 0) {
  if (!(seconds > 0)) return '';
  // The server's clock may be slightly ahead of the device's, and no comment can be from the future.
  const date = new Date(Math.min(seconds * 1000, Date.now()));
  return showTimeAgo(date) || dateFormat(date, 'yyyy-MM-dd hh:mm:ss');
}
