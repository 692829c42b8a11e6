import { QKI18n } from '../text';
import { noDate, serverDate, serverDateUTC } from './dates';
import { sameValue } from './values';

export interface LessonTime {
  teach_way?: number | string | null;
  /** Begin of an online lesson: a wall time in UTC. */
  teach_begin_time_GTM?: string | null;
  plan_begin_time?: string | null;
  periods?: number | string | null;
}

/** From 1 upward `periods` counts class hours of 60 minutes; below 1 its hundredths are minutes (0.45 is 45 minutes). */
export function lessonMinutes(periods: number | string | null | undefined): number {
  const length = Number(periods ?? 0);
  return Math.round(length < 1 ? length * 100 : length * 60);
}

/** "1.5课时" or "45分钟". */
export const periodsText = (periods: number | string | null | undefined): string =>
  Number(periods) >= 1 ? periods + QKI18n.get('Classhour') : lessonMinutes(periods) + QKI18n.get('minutes');

/** Begin and end of a lesson in local time. */
export function getTeachLocalDate(schedule: LessonTime) {
  const online = sameValue(schedule.teach_way, 2);
  const begin =
    (online ? serverDateUTC(schedule.teach_begin_time_GTM) : serverDate(schedule.plan_begin_time)) ?? noDate();
  return {
    plan_begin_time: begin,
    plan_end_time: new Date(begin.getTime() + lessonMinutes(schedule.periods) * 60_000),
    teach_way: online ? 2 : 1,
  };
}
