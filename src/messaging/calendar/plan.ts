/*
 * Converts between a stored schedule and the values of the editor, and checks those values.
 * `planOf` turns one schedule into a plan with a single period. `missingIn` returns the first
 * field that stops the plan from being saved, asking `problemOf` about the periods, and
 * `recordsOf` makes one record from each period. `recordsOf` checks nothing, so `missingIn` has to
 * come first.
 */
import type { Problem } from '@/common/form';
import type { Colleague } from '@/common/people';
import { guid, sameValue, split } from '@/core/utils/values';
import { ALL_DAY, dayOf, type Schedule, SERIES_ENTRY } from './schedules';

export interface Period {
  id: string;
  startDate: string;
  endDate: string;
  weekRange: string[];
  /** "09:00-10:30", `ALL_DAY`, or "" if nothing is selected. */
  hourRange: string;
}

/** The values of the editor. Codes are numbers as text, or "" if nothing is selected. */
export interface Plan {
  DateType: string;
  InfoCycle: string;
  IsOpen: string;
  timePeriod: Period[];
  Info_Content: string;
  shareUsers: Colleague[];
}

export const WEEKLY = '2';

/**
 * A function and not a constant, so that each period gets its own id and its own `weekRange`
 * array.
 */
export const emptyPeriod = (): Period => ({ id: guid(), startDate: '', endDate: '', weekRange: [], hourRange: '' });

export function planOf(schedule: Schedule, me: string): Plan {
  const {
    DateType = '',
    InfoCycle = '',
    IsOpen = '',
    Info_Content = '',
    InfoTime = '',
    OriginShareUser = [],
  } = schedule;
  // A time without "-" counts as not selected, so `problemOf` will ask for it.
  const period = {
    ...emptyPeriod(),
    startDate: dayOf(schedule.BeginDate),
    endDate: dayOf(schedule.EndDate),
    weekRange: split(schedule.WeekDays),
    hourRange: InfoTime.includes('-') ? InfoTime : '',
  };
  return {
    DateType: String(DateType),
    // An entry of a series can only be edited on its own.
    InfoCycle: sameValue(InfoCycle, SERIES_ENTRY) ? '1' : String(InfoCycle),
    IsOpen: String(IsOpen),
    timePeriod: [period],
    Info_Content,
    shareUsers: OriginShareUser.filter(({ value }) => value !== me),
  };
}

/**
 * Folds from the left: "09:30" gives 0 * 60 + 9 = 9, then 9 * 60 + 30 = 570.
 */
const minutesOf = (time: string) => time.split(':').reduce((hours, minutes) => hours * 60 + Number(minutes), 0);

export function problemOf(period: Period, isWeekly: boolean): [field: keyof Period, text: string] | undefined {
  const { startDate, endDate, weekRange, hourRange } = period;
  if (!startDate) return ['startDate', '请选择开始时间'];
  if (!endDate) return ['endDate', '请选择结束时间'];
  if (isWeekly && weekRange.length === 0) return ['weekRange', '请选择星期'];
  if (!hourRange) return ['hourRange', '请选择时间段'];
  // Comparing text is enough because the days are written year first with leading zeros. Equal
  // days pass.
  if (endDate < startDate) return ['endDate', '日期选择有误，结束日期小于开始日期'];
  const [begin, end] = hourRange.split('-').map(minutesOf);
  // `ALL_DAY` is exempt because it gives 0 and 0. A time past midnight is refused: "23:00-01:00"
  // gives 1380 and 60.
  if (hourRange !== ALL_DAY && begin >= end) return ['hourRange', '时间段选择有误，结束时间小于开始时间'];
}

export function missingIn(plan: Plan): Problem<Plan> | undefined {
  if (!plan.DateType) return ['DateType', '请选择日程类型'];
  if (!plan.InfoCycle) return ['InfoCycle', '请选择发布方式'];
  if (!plan.IsOpen) return ['IsOpen', '请选择是否公开'];
  // Only the first faulty period is reported, under `timePeriod` as a whole.
  const problem = plan.timePeriod.map((period) => problemOf(period, plan.InfoCycle === WEEKLY)).find(Boolean);
  if (problem) return ['timePeriod', problem[1]];
  if (!plan.Info_Content.trim()) return ['Info_Content', '请输入详情'];
}

/** The request body: one record for each period. The server adds the creator to the people by itself. */
export const recordsOf = ({ DateType, InfoCycle, IsOpen, Info_Content, shareUsers, timePeriod }: Plan, me: string) =>
  timePeriod.map((period) => ({
    DateType,
    Info_Type: 2,
    InfoCycle,
    IsOpen,
    Info_Content,
    ShareUser: shareUsers.flatMap(({ value }) => (value === me ? [] : value)).join(),
    BeginDate: period.startDate,
    EndDate: period.endDate,
    ...(InfoCycle === WEEKLY && { WeekDays: period.weekRange.join() }),
    InfoTime: period.hourRange,
  }));
