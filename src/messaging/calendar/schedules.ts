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
  /** One of `scheduleType`. */
  DateType?: string | number;
  /** 1 by date, 2 weekly, 3 one entry of a weekly series. */
  InfoCycle?: string | number;
  IsOpen?: string | number;
  /** In the user's own view only the user; `OriginShareUser` holds everybody. */
  ShareUser?: Sharer[];
  OriginShareUser?: Sharer[];
  BeginDate?: string;
  EndDate?: string;
  /** "1,3,5"; Sunday is 0. */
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

/** The calendar day of a date as the server writes it, with or without a time. */
export const dayOf = (date = '') => showDate(date, true);

export const liesOn = (day: string) => (schedule: Schedule) =>
  dayOf(schedule.BeginDate) <= day && day <= dayOf(schedule.EndDate);

/** The days of that day's month on which something lies. */
export function markedDays(schedules: Schedule[], day: string) {
  const spans = schedules.map(({ BeginDate, EndDate }) => [dayOf(BeginDate), dayOf(EndDate)]);
  return getCurrMonthDays(day).allDay.filter((one) => spans.some(([begin, end]) => begin <= one && one <= end));
}

/** Begin and end in hours, the minutes as hundredths. Without a time they are no numbers, and it lies in no hour. */
const timeArrayOf = ({ InfoTime = '' }: Schedule) =>
  InfoTime === ALL_DAY ? [0, 23.59] : InfoTime.split('-').map((time) => Number.parseFloat(time.replace(':', '.')));

/** From the hour in which it begins to the hour in which it ends, both included. */
const covers = ({ timeArray: [begin, end] = [] }: Schedule, hour: number) => Math.floor(begin) <= hour && hour <= end;

export const schedulesOf = (schedules: Schedule[], person: Sharer) =>
  schedules.filter(({ ShareUser }) => ShareUser?.some(({ value }) => value === person.value));

/** Each once, in the order in which they are met. */
const peopleIn = (schedules: Schedule[]) => [
  ...new Map(schedules.flatMap(({ ShareUser = [] }) => ShareUser).map((person) => [person.value, person])).values(),
];

/** A day's schedules by person and by hour. `only`: the one user whose own view it is. */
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
