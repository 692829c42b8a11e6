import { getCurrMonthDays, showDate } from '@/core/utils/dates';
import { hourDataList } from '@/core/utils/timePickers';

export interface Sharer {
  /** The user's id and name. */
  value: string;
  label: string;
  icon?: string;
}

export interface Schedule {
  Info_Id?: string;
  Info_Content?: string;
  /** A value of `scheduleType`. */
  DateType?: string | number;
  /** 1 by date, 2 weekly, 3 one entry of a weekly series. */
  InfoCycle?: string | number;
  IsOpen?: string | number;
  /** In the user's own calendar this is only the user; `OriginShareUser` has everybody. */
  ShareUser?: Sharer[];
  OriginShareUser?: Sharer[];
  BeginDate?: string;
  EndDate?: string;
  /** Such as "1,3,5"; 0 is Sunday. */
  WeekDays?: string;
  /** "09:00-10:30", or `ALL_DAY`. */
  InfoTime?: string;
  timeArray?: number[];
  Creater?: string;
  isCreator?: boolean;
}

export const ALL_DAY = '0-0';
export const SERIES_ENTRY = 3;

export const visibilities = ['是', '否', '私人日程'].map((label, index) => ({ label, value: String(index + 1) }));

export const timeText = ({ InfoTime = '' }: Schedule) => (InfoTime === ALL_DAY ? '全天' : InfoTime);

/** The day of a date from the server, with or without a time. */
export const dayOf = (date = '') => showDate(date, true);

export const liesOn = (day: string) => (schedule: Schedule) =>
  dayOf(schedule.BeginDate) <= day && day <= dayOf(schedule.EndDate);

/** The days of the given day's month that have a schedule. */
export function markedDays(schedules: Schedule[], day: string) {
  const spans = schedules.map(({ BeginDate, EndDate }) => [dayOf(BeginDate), dayOf(EndDate)]);
  return getCurrMonthDays(day).allDay.filter((one) => spans.some(([begin, end]) => begin <= one && one <= end));
}

/**
 * Begin and end as numbers: 9.3 is 9:30. Without a valid time they are NaN, so that the schedule belongs to no hour.
 */
const timeArrayOf = ({ InfoTime = '' }: Schedule) =>
  InfoTime === ALL_DAY ? [0, 23.59] : InfoTime.split('-').map((time) => Number.parseFloat(time.replace(':', '.')));

/** Whether the schedule overlaps the hour. The hour in which it ends counts too. */
const covers = ({ timeArray: [begin, end] = [] }: Schedule, hour: number) => Math.floor(begin) <= hour && hour <= end;

export const schedulesOf = (schedules: Schedule[], person: Sharer) =>
  schedules.filter(({ ShareUser }) => ShareUser?.some(({ value }) => value === person.value));

/** Everybody in these schedules, without duplicates. */
const peopleIn = (schedules: Schedule[]) => [
  ...new Map(schedules.flatMap(({ ShareUser = [] }) => ShareUser).map((person) => [person.value, person])).values(),
];

/** A day's schedules by person and by hour. `only`: the user whose own calendar is shown. */
export function dayView(rows: Schedule[], only?: string) {
  const schedules = rows.map(
    (row): Schedule => ({
      ...row,
      timeArray: timeArrayOf(row),
      OriginShareUser: row.ShareUser,
      ShareUser: row.ShareUser?.filter(({ value }) => !only || value === only),
    }),
  );
  const hourCalcList = hourDataList
    .map(({ hour }) => ({ hour, schedules: schedules.filter((schedule) => covers(schedule, hour)) }))
    .filter((row) => row.schedules.length > 0)
    .map((row) => ({ ...row, people: peopleIn(row.schedules) }));
  return { schedules, allUsers: peopleIn(schedules), hourCalcList };
}

export type DayView = ReturnType<typeof dayView>;
