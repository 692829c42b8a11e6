/*
 * Stores schedules and answers who may see them, in the calendar and as a count on the home page.
 * A weekly schedule is expanded on saving into single days that share a series id, so searching
 * only has to compare dates. Every search passes through `maySee` before the other filters. Only
 * the creator can change or delete an entry.
 */
import type { Wire } from '@/core/types';
import { homeCounts } from '../data/home';
import { type User, userByLogin, users } from '../data/people';
import { sharedInformation } from '../data/sharedInformation';
import { day, fail, guid, idsOf, newId, now, type Operations, page, refuse, table } from '../kit';

interface Schedule {
  Info_Id: string;
  DateType: string;
  /** 1 by date, 3 one entry of a weekly series. */
  InfoCycle: number;
  /** 1 visible to everybody, 2 to its people, 3 only to its creator. */
  IsOpen: string;
  Info_Content: string;
  BeginDate: string;
  EndDate: string;
  InfoTime: string;
  CreatedDate: string;
  maker: string;
  /** The people besides the creator. */
  shared: string[];
  series?: string;
}

/**
 * The first login name becomes the creator and the rest the people it is shared with. `from` and
 * `to` are days relative to today.
 */
type Row = [content: string, type: number, people: string[], from: number, to: number, time: string];

const rows: Row[] = [
  ['运营周例会：寒假招生方案与各片区目标', 1, ['admin', 'hq.song', 'hq.jiang', 'hq.fang'], 0, 0, '09:30-11:00'],
  ['管理平台升级评审', 4, ['admin', 'hq.qin'], 0, 0, '15:00-15:45'],
  ['走访成都锦官盟校', 2, ['hq.jiang', 'hq.aliya'], -1, 1, '0-0'],
  ['新教师岗前培训', 3, ['hq.xu', 'admin', 'hq'], 2, 3, '14:00-17:30'],
  ['教材修订碰头会', 1, ['hq', 'hq.lu', 'hq.bai'], 0, 0, '10:00-10:45'],
  ['季度数据安全检查', 4, ['admin'], -6, -6, '0-0'],
  ['青岛海风盟校开业支持', 2, ['admin', 'hq.fang'], 9, 11, '0-0'],
  ['教学例会', 1, ['principal', 'teacher', 'xixi.wu'], 0, 0, '13:00-14:00'],
  ['家长开放日彩排', 4, ['teacher', 'consultant'], 3, 3, '16:00-17:00'],
];

const schedules = table<Schedule>('Info_Id', () =>
  rows.map(([Info_Content, type, people, from, to, InfoTime], index) => {
    const [maker, ...shared] = people.map((loginname) => userByLogin(loginname).uid);
    return {
      Info_Id: guid(`schedule/${index}`),
      DateType: String(type),
      InfoCycle: 1,
      IsOpen: '1',
      Info_Content,
      BeginDate: day(from),
      EndDate: day(to),
      InfoTime,
      CreatedDate: day(-10, '09:00:00'),
      maker,
      shared,
    };
  }),
);

const peopleOf = ({ maker, shared }: Schedule) => [maker, ...shared].flatMap((uid) => users.get(uid) ?? []);

/**
 * Beyond the creator and the people named, an open schedule is visible only within the creator's
 * organisation. With IsOpen 3, even the people named don't see it.
 */
function maySee(me: User, schedule: Schedule) {
  if (schedule.maker === me.uid) return true;
  if (schedule.shared.includes(me.uid)) return schedule.IsOpen !== '3';
  return schedule.IsOpen === '1' && users.get(schedule.maker)?.organization_id === me.organization_id;
}

function found(search: Wire, me: User) {
  const wanted = idsOf(search.users);
  return schedules.rows
    .filter((one) => maySee(me, one) && one.BeginDate <= search.endDate && one.EndDate >= search.startDate)
    .filter((one) => !search.dateType || one.DateType === search.dateType)
    .filter((one) => !wanted.length || peopleOf(one).some(({ uid }) => wanted.includes(uid)))
    .filter((one) => !search.departmentId || peopleOf(one).some((user) => user.department_id === search.departmentId))
    .sort((a, b) => a.InfoTime.localeCompare(b.InfoTime));
}

/**
 * Takes the raw ids of maker, shared people and series out of the answer and sends names and an
 * `isCreator` flag instead.
 */
const seenBy = (me: User) => (schedule: Schedule) => {
  const { maker, shared, series, ...fields } = schedule;
  return {
    ...fields,
    Info_Type: 2,
    Creater: users.get(maker)?.realname,
    isCreator: maker === me.uid,
    ShareUser: peopleOf(schedule).map((user) => ({ value: user.uid, label: user.realname, icon: user.icon })),
  };
};

/**
 * Lists the days of the period that fall on the chosen weekdays, with 0 for Sunday. From a Monday
 * to the next Sunday, weekdays 1 and 3 give two days. A date without a time is read as UTC, so the
 * loop counts and formats in UTC too; local methods could shift the day. The result is empty if no
 * day fits or the end precedes the beginning.
 */
function daysOf({ BeginDate, EndDate, WeekDays }: Wire) {
  const days: string[] = [];
  for (const date = new Date(BeginDate); date <= new Date(EndDate); date.setUTCDate(date.getUTCDate() + 1)) {
    if (idsOf(WeekDays).includes(String(date.getUTCDay()))) days.push(date.toISOString().slice(0, 10));
  }
  return days;
}

/** A weekly schedule is stored as one entry for each of its days. */
function entriesOf(record: Wire, me: User): Partial<Schedule>[] {
  const { DateType, IsOpen, Info_Content, InfoTime, BeginDate, EndDate } = record;
  const all = {
    DateType,
    IsOpen,
    Info_Content,
    InfoTime,
    CreatedDate: now(),
    maker: me.uid,
    shared: idsOf(record.ShareUser),
  };
  // A request uses 2 for weekly. That value is never stored: its days are saved with 3, everything
  // else with 1.
  if (Number(record.InfoCycle) !== 2) return [{ ...all, InfoCycle: 1, BeginDate, EndDate }];
  const series = newId();
  return daysOf(record).map((date) => ({ ...all, InfoCycle: 3, BeginDate: date, EndDate: date, series }));
}

const NO_DAY = '所选日期范围内没有所选的星期';

// Importing this module registers the counter. It counts today's schedules that involve the user,
// not all those the user may see.
homeCounts.schedules = (me) => found({ users: me.uid, startDate: day(), endDate: day() }, me).length;

export const operations: Operations = {
  'Flow/GetPublisthInfo': (body, me) =>
    body.InfoType === 1 ? page(sharedInformation, body) : page(found(body, me).map(seenBy(me)), body),
  'Flow/InsertScheduleInfo': ({ Schedule }, me) => {
    // All entries are built before the first is saved, so one period without a matching day
    // refuses the whole request and stores nothing.
    const entries: Partial<Schedule>[][] = Schedule.map((record: Wire) => entriesOf(record, me));
    if (entries.some((ofPeriod) => ofPeriod.length === 0)) return refuse(NO_DAY);
    for (const entry of entries.flat()) schedules.save(entry);
  },
  'Flow/UpdateScheduleInfo': ({ model }, me) => {
    // An unknown id has no maker and is refused by the same test.
    if (schedules.get(model.Info_Id)?.maker !== me.uid) return refuse('只能修改自己创建的日程');
    const entries = entriesOf(model, me);
    if (entries.length === 0) return refuse(NO_DAY);
    schedules.remove(model.Info_Id);
    // The first entry keeps the old id, so references to it stay valid, and further days get new
    // ones. An entry of a series that is sent back with InfoCycle 3 is saved as a single schedule
    // and leaves its series.
    for (const [index, entry] of entries.entries())
      schedules.save(index ? entry : { ...entry, Info_Id: model.Info_Id });
  },
  'Flow/DeletePublisthInfo': ({ infoId, isLater }, me) => {
    const schedule = schedules.get(infoId);
    if (schedule?.maker !== me.uid) return fail('日程不存在，或不是您创建的');
    const follows = (one: Schedule) => one.series === schedule.series && one.BeginDate >= schedule.BeginDate;
    // Deletes this day and the later ones of its series; earlier days remain. The test for
    // `series` matters: single schedules all have it undefined and would otherwise count as one
    // series.
    schedules.remove(isLater && schedule.series ? schedules.rows.filter(follows).map((one) => one.Info_Id) : infoId);
  },
};
