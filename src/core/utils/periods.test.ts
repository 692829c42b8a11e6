/*
 * Checks day and month arithmetic where it is easiest to get wrong: at month and year ends, around
 * leap days and between time zones. Its dates are fixed, so results don't depend on the day of the
 * run.
 */
import { addMonths } from './dates';
import { lastWeekOrMonthDate, periodOf } from './periods';

test.each([
  ['2026-03-01', 'day', 1, '2026-02-28', '2026-02-28', '昨天'],
  ['2026-03-01', 'day', 2, '2026-02-27', '2026-02-27', '2026-02-27'],
  ['2026-05-13', 'week', 0, '2026-05-10', '2026-05-16', '本周'],
  ['2026-01-14', 'week', 2, '2025-12-28', '2026-01-03', '第1周'],
  ['2026-01-14', 'week', 3, '2025-12-21', '2025-12-27', '第52周'],
  ['2028-05-31', 'month', 3, '2028-02-01', '2028-02-29', '2月'],
  ['2026-01-31', 'month', 1, '2025-12-01', '2025-12-31', '上月'],
] as const)('on %s, the %s %i back', (today, unit, back, start, end, title) => {
  // With a time but no zone the text is read as local time; a bare date would be UTC, still the
  // day before in western zones.
  expect(periodOf(unit, back, new Date(`${today}T01:00`))).toEqual({ start, end, title });
});

test.each([
  ['2026-03-31', -1, '2026-02-28'],
  ['2028-02-29', -12, '2027-02-28'],
  ['2026-12-15', 1, '2027-01-15'],
])('%s moved by %i months', (day, months, moved) => expect(addMonths(day, months)).toBe(moved));

test('a period up to now ends with the day of China, if that has begun', () => {
  // 16:00 UTC is midnight in China, so 16 May has just begun there.
  jest.useFakeTimers({ now: Date.UTC(2024, 4, 15, 16) });
  expect(lastWeekOrMonthDate()).toEqual(['2024-05-10', '2024-05-16']);
  // 30 days back from 9 March pass 29 February and end on 8 February.
  expect(lastWeekOrMonthDate(new Date(2024, 2, 9), 'month')).toEqual(['2024-02-08', '2024-03-09']);
  jest.useRealTimers();
});
