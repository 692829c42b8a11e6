import type { Problem } from '@/common/form';
import type { Colleague } from '@/common/people';
import { guid, sameValue, split } from '@/core/utils/values';
import { ALL_DAY, dayOf, type Schedule, SERIES_ENTRY } from './schedules';

export interface Period {
  id: string;
  startDate: string;
  endDate: string;
  weekDays: string[];
  /** "09:00-10:30", `ALL_DAY`, or "" while none is chosen. */
  time: string;
}

/** What the editor holds. The codes are digit texts, "" while none is chosen. */
export interface Plan {
  DateType: string;
  InfoCycle: string;
  IsOpen: string;
  periods: Period[];
  Info_Content: string;
  people: Colleague[];
}

export const WEEKLY = '2';

export const emptyPeriod = (): Period => ({ id: guid(), startDate: '', endDate: '', weekDays: [], time: '' });

export function planOf(schedule: Schedule, me: string): Plan {
  const {
    DateType = '',
    InfoCycle = '',
    IsOpen = '',
    Info_Content = '',
    InfoTime = '',
    OriginShareUser = [],
  } = schedule;
  const period = {
    ...emptyPeriod(),
    startDate: dayOf(schedule.BeginDate),
    endDate: dayOf(schedule.EndDate),
    weekDays: split(schedule.WeekDays),
    time: InfoTime.includes('-') ? InfoTime : '',
  };
  return {
    DateType: String(DateType),
    // An entry of a series is changed alone.
    InfoCycle: sameValue(InfoCycle, SERIES_ENTRY) ? '1' : String(InfoCycle),
    IsOpen: String(IsOpen),
    periods: [period],
    Info_Content,
    people: OriginShareUser.filter(({ value }) => value !== me),
  };
}

const minutesOf = (time: string) => time.split(':').reduce((hours, minutes) => hours * 60 + Number(minutes), 0);

export function problemOf(period: Period, isWeekly: boolean): [field: keyof Period, text: string] | undefined {
  const { startDate, endDate, weekDays, time } = period;
  if (!startDate) return ['startDate', '请选择开始时间'];
  if (!endDate) return ['endDate', '请选择结束时间'];
  if (isWeekly && weekDays.length === 0) return ['weekDays', '请选择星期'];
  if (!time) return ['time', '请选择时间段'];
  if (endDate < startDate) return ['endDate', '日期选择有误，结束日期小于开始日期'];
  const [begin, end] = time.split('-').map(minutesOf);
  if (time !== ALL_DAY && begin >= end) return ['time', '时间段选择有误，结束时间小于开始时间'];
}

export function missingIn(plan: Plan): Problem<Plan> | undefined {
  if (!plan.DateType) return ['DateType', '请选择日程类型'];
  if (!plan.InfoCycle) return ['InfoCycle', '请选择发布方式'];
  if (!plan.IsOpen) return ['IsOpen', '请选择是否公开'];
  const problem = plan.periods.map((period) => problemOf(period, plan.InfoCycle === WEEKLY)).find(Boolean);
  if (problem) return ['periods', problem[1]];
  if (!plan.Info_Content.trim()) return ['Info_Content', '请输入详情'];
}

/** One record for each period. The server counts the maker among the people by itself. */
export const recordsOf = ({ DateType, InfoCycle, IsOpen, Info_Content, people, periods }: Plan, me: string) =>
  periods.map((period) => ({
    DateType,
    Info_Type: 2,
    InfoCycle,
    IsOpen,
    Info_Content,
    ShareUser: people.flatMap(({ value }) => (value === me ? [] : value)).join(),
    BeginDate: period.startDate,
    EndDate: period.endDate,
    ...(InfoCycle === WEEKLY && { WeekDays: period.weekDays.join() }),
    InfoTime: period.time,
  }));
