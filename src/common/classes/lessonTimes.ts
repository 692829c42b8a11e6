import type { NewLessons, TimeDuration } from '@/core/actions/teachClass';
import { addDate } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';

const DAYS = '日一二三四五六';

export const weekdays = [...DAYS].map((day) => `周${day}`);

/** A lesson that repeats every week. */
export interface WeeklySlot {
  /** "周日" to "周六". */
  week: string;
  /** "HH:mm". */
  start: string;
  end: string;
}

/** The time slots of a campus (1) or a kindergarten (2), as the wheel shows them. */
export function slotLabels(slots: TimeDuration[], schoolType: number | string | undefined): string[] {
  if (sameValue(schoolType, 1))
    return slots.filter(({ TimeType }) => sameValue(TimeType, 1)).map((slot) => `${slot.TimeStart}~${slot.TimeEnd}`);
  if (!sameValue(schoolType, 2)) return [];
  return slots.filter(({ TimeType }) => !sameValue(TimeType, 1)).map((slot) => `${slot.TimeStart} ~ ${slot.TimeEnd}`);
}

export function weeklySlot(week: string, label: string): WeeklySlot {
  const [start = '', end = ''] = label.split('~').map((time) => time.trim());
  return { week, start, end };
}

/** The first day on or after `from` that falls on the weekday. */
function firstDay(from: Date, week: string) {
  const ahead = DAYS.indexOf(week.slice(1)) - from.getDay();
  return addDate(from, ahead < 0 ? ahead + 7 : ahead);
}

/** The first lesson of each slot, in the order given. The server creates the following weeks from these. */
export const firstLessons = (from: Date, slots: WeeklySlot[]): Pick<NewLessons, 'TimeList' | 'TimeStrList'> => ({
  TimeList: slots.map(({ week, start, end }) => {
    const day = firstDay(from, week);
    return `${day} ${start}:00;${day} ${end}:00`;
  }),
  TimeStrList: slots.map(({ week, start, end }) => `${week} ${start} ~ ${end}`),
});
