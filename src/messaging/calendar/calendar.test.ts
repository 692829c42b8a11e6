/*
 * Checks the calendar's pure functions without drawing a screen: the grouping of a day's schedules
 * by hour and person, the marks of a month, the checks of a plan, and the way from a plan to
 * records and back. `period` and `plan` are a valid weekly example that later tests copy with
 * changes.
 */
import { missingIn, type Period, type Plan, planOf, recordsOf } from './plan';
import { dayView, markedDays } from './schedules';

const me = { value: 'me', label: '我' };
const other = { value: 'other', label: '甲' };

// The hours keep the order of the hour list, which starts at 8 and wraps at midnight, hence 8
// before 6 and 7. The time `06:00-08:05` becomes 6 and 8.05, so hour 8 still counts.
test.each([
  ['09:30-11:00', [9, 10, 11]],
  ['10:00-10:45', [10]],
  ['06:00-08:05', [8, 6, 7]],
  ['0-0', Array.from({ length: 24 }, (_, at) => (at + 8) % 24)],
  [undefined, []],
])('%s stands under the hours %j', (InfoTime, hours) => {
  expect(dayView([{ InfoTime }]).hourCalcList.map(({ hour }) => hour)).toEqual(hours);
});

test('the own view shows the user alone, and an edit still knows everybody', () => {
  const { allUsers, schedules } = dayView([{ ShareUser: [other, me] }, { ShareUser: [me] }], 'me');
  expect(allUsers).toEqual([me]);
  expect(planOf(schedules[0], 'me').shareUsers).toEqual([other]);
});

test('every day of a schedule is marked, within the month', () => {
  const schedules = [
    { BeginDate: '2026-04-29 00:00:00', EndDate: '2026-05-02 00:00:00' },
    { BeginDate: '2026-05-31', EndDate: '2026-05-31' },
  ];
  expect(markedDays(schedules, '2026-05-10')).toEqual(['2026-05-01', '2026-05-02', '2026-05-31']);
});

const period: Period = {
  id: '1',
  startDate: '2026-05-01',
  endDate: '2026-05-01',
  weekRange: ['5', '1'],
  hourRange: '09:00-10:00',
};
const plan: Plan = {
  DateType: '1',
  InfoCycle: '2',
  IsOpen: '1',
  timePeriod: [period],
  Info_Content: '例会',
  shareUsers: [me, other],
};

// Some rows have several mistakes, to fix the order of the checks: an absent start date is
// reported before an absent time, and that before a wrong end date. The first period is valid, so
// the message must come from the second.
test.each<[Partial<Period>, string | undefined]>([
  [{ hourRange: '0-0' }, undefined],
  [{ startDate: '', hourRange: '' }, '请选择开始时间'],
  [{ weekRange: [], hourRange: '' }, '请选择星期'],
  [{ hourRange: '', endDate: '2026-04-30' }, '请选择时间段'],
  [{ endDate: '2026-04-30' }, '日期选择有误，结束日期小于开始日期'],
  [{ hourRange: '09:00-09:00' }, '时间段选择有误，结束时间小于开始时间'],
  [{ hourRange: '09:55-10:00' }, undefined],
])('a second period with %j: %s', (changes, text) => {
  expect(missingIn({ ...plan, timePeriod: [period, { ...period, ...changes }] })?.[1]).toBe(text);
});

test('weekdays go only with a weekly plan, the user never; an entry of a series is saved by date', () => {
  const [weekly] = recordsOf(plan, 'me');
  expect(weekly).toMatchObject({
    InfoCycle: '2',
    WeekDays: '5,1',
    ShareUser: 'other',
    Info_Type: 2,
    InfoTime: '09:00-10:00',
  });
  // Cycle 3 comes back as "1", and the people are read from `OriginShareUser`, so the empty
  // `ShareUser` has no effect.
  const [entry] = recordsOf(
    planOf({ ...weekly, InfoCycle: 3, ShareUser: [], OriginShareUser: [me, other] }, 'me'),
    'me',
  );
  expect(entry).toStrictEqual(
    Object.fromEntries(Object.entries({ ...weekly, InfoCycle: '1' }).filter(([key]) => key !== 'WeekDays')),
  );
});
