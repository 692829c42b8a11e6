/*
 * Checks the wheel pickers without drawing them. The region cases build columns with
 * `wheelColumns`, partly from data that `withHeld` has extended, and compare the label each column
 * stops at. The date cases turn wheel numbers into a date with `dateOf` and ask `range` for the
 * limits of a single wheel.
 */
import { dateFormat } from '@/core/utils/dates';
import { dateOf, range } from './dateWheels';
import { wheelColumns, withHeld } from './wheelColumns';

const regions = [
  { value: 1, label: '浙江', children: [{ value: 11, label: '杭州', children: [{ value: 111, label: '西湖' }] }] },
  {
    value: 2,
    label: '江苏',
    children: [{ value: 21, label: '南京' }, { label: '请选择' }, { value: 22, label: '苏州' }],
  },
];
/**
 * `index` counts the usable options of its own column, so the label has to be read there: 22 is at
 * index 1, although it is third in `regions`.
 */
const shown = (cols: number, values: unknown[]) =>
  wheelColumns(regions, cols, values).map(({ options, index }) => options[index]?.label);

// 11 belongs to the other province, so nothing is found under 2 and the column falls back to index
// 0. Three columns are allowed in the second-last case, but 22 has no children, so there are two.
it.each([
  [3, [], ['浙江', '杭州', '西湖']],
  [1, [2], ['江苏']],
  // Numbers and their digits are the same choice; entries without a value can't be chosen.
  [3, ['2', '22'], ['江苏', '苏州']],
  [3, [2, 11], ['江苏', '南京']],
])('%i linked columns at %j', (cols, values, labels) => expect(shown(cols, values)).toEqual(labels));

it.each([
  [
    [2, 23],
    ['江苏', '江苏 旧市'],
  ],
  [[3, 31], ['江苏 旧市']],
  [
    [2, 22],
    ['江苏', '苏州'],
  ],
])('a wheel starts at the value %j, offered or not', (held, labels) => {
  // For [3, 31] the first value is already unknown, so the added option takes the first column,
  // and having no children it ends the wheel there.
  const columns = wheelColumns(withHeld(regions, held, '江苏 旧市'), 2, held);
  expect(columns.map(({ options, index }) => options[index]?.label)).toEqual(labels);
});

// With several lists, `cols` is ignored: 1 is passed and two columns come back. The second has no
// value and starts at 0.
it('several lists are independent columns', () => {
  const hours = [{ value: '08' }, { value: '09' }];
  expect(wheelColumns([hours, hours], 1, ['09']).map(({ index }) => index)).toEqual([1, 0]);
});

/**
 * `Date` counts months from 0 but the wheels from 1: these limits are 31 January 2024 09:30 and 10
 * June 2026 12:00.
 */
const limits = { min: new Date(2024, 0, 31, 9, 30), max: new Date(2026, 5, 10, 12, 0) };
const numbers = (year: number, month: number, day: number, hour = 10, minute = 0) => ({
  year,
  month,
  day,
  hour,
  minute,
});

it.each([
  ['a month that lacks the day', numbers(2024, 2, 31), '2024-02-29 10:00'],
  ['a year without 29 February', numbers(2025, 2, 29), '2025-02-28 10:00'],
  ['before the first allowed time', numbers(2024, 1, 31, 9), '2024-01-31 09:30'],
  // The day was allowed, so only the month changes.
  ['after the last allowed month', numbers(2026, 8, 5), '2026-06-05 10:00'],
])('wheels turned to %s stop at the nearest date', (_, chosen, expected) =>
  expect(dateFormat(dateOf(chosen, limits), 'yyyy-MM-dd hh:mm')).toBe(expected),
);

it('limits only apply to wheels whose larger parts equal them', () => {
  expect(range(numbers(2026, 6, 1), 'day', limits)).toEqual([1, 10]);
  expect(range(numbers(2026, 5, 1), 'day', limits)).toEqual([1, 31]);
  // Year, month, day and hour all equal those of `min`, so its 30 minutes become the lower end.
  expect(range(numbers(2024, 1, 31, 9, 40), 'minute', limits)).toEqual([30, 59]);
  expect(range(numbers(2025, 2, 1), 'day', {})).toEqual([1, 28]);
});
