/*
 * Checks the entries behind the time pickers, mostly by their count and order, since pickers show
 * them as they stand.
 */
import { getTimeDuration5Cols, getWeekTimeDuration, hourDataList, weekDays } from './timePickers';

test('a range offers the half hours after its begin', () => {
  const begins = getWeekTimeDuration();
  const ends = (begin: string) => begins.find(({ value }) => value === begin)!.children!.map(({ value }) => value);
  expect(begins).toHaveLength(48);
  // 10:00 is entry 20 of 48, counted from 0, so 27 later ones remain.
  expect(ends('10:00')).toHaveLength(27);
  expect(ends('10:30')).toHaveLength(26);
  expect(ends('10:30')[0]).toBe('11:00');
  // Nothing follows 23:30 on the same day, so midnight is the one end left.
  expect(ends('23:30')).toEqual(['00:00']);
});

test('weekdays, columns and day rows stand in the order shown', () => {
  expect(
    getWeekTimeDuration(true)
      .map(({ label }) => label)
      .join(''),
  ).toBe('周日周一周二周三周四周五周六');
  expect(getTimeDuration5Cols().map((column) => column.length)).toEqual([24, 12, 1, 24, 12]);
  // Row 14 is (14 + 8) % 24 = 22; from row 16 the hours start again at 0.
  expect(hourDataList.map(({ hour }) => hour).slice(14, 18)).toEqual([22, 23, 0, 1]);
  expect(weekDays.at(-1)).toEqual({ label: '周日', value: '0' });
});
