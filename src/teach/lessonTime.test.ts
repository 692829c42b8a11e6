/*
 * Checks the lesson times and their texts at the exact seconds where results change. The classroom
 * tests pass in a fixed instant, so they don't depend on the device's clock. Only the test of
 * comment ages starts from the current time.
 */
import { countdownText, formatDateInfo, isOver, isValidClassRoom, monthText, writtenAt } from './lessonTime';

const at = (time: string) => Date.parse(`2024-03-05T${time}+08:00`);
/**
 * 06:00 UTC is 14:00 in Beijing, and the cases expect 0.45 periods to last 45 minutes, until
 * 14:45.
 */
const lesson = { teach_way: 2, teach_begin_time_GTM: '2024-03-05 06:00:00', periods: 0.45 };

// The classroom opens at 13:50, ten minutes early, and that second is included; the end at 14:45
// is not. Without a start time the comparisons with NaN all fail, which leaves the result for a
// finished lesson.
test.each([
  ['13:49:59', {}, [false, true, '课程还未开始']],
  ['13:50:00', {}, [true, true, '']],
  ['14:44:59', {}, [true, true, '']],
  ['14:45:00', {}, [false, false, '课程已结束']],
  ['15:59:59', { periods: 2 }, [true, true, '']],
  ['14:10:00', { teach_way: 1 }, [false, false, '']],
  ['14:10:00', { teach_begin_time_GTM: '' }, [false, false, '课程已结束']],
])('the classroom at %s in Beijing, %j', (time, changes, expected) => {
  const { canJoinIn, btnEnable, message } = isValidClassRoom({ ...lesson, ...changes }, at(time));
  expect([canJoinIn, btnEnable, message]).toEqual(expected);
});

test('for a student a lesson in the classroom ends by the clock too', () => {
  const offline = { ...lesson, teach_way: 1, periods: 1 };
  expect([isOver(offline, at('14:59:59')), isOver(offline, at('15:00:00'))]).toEqual([false, true]);
});

test.each([
  [7_199_000, '01:59:59'],
  [59_999, '00:00:59'],
  [5 * 86_400_000 - 1000, '119:59:59'],
])('%i ms count down as %s', (left, text) => expect(countdownText(left)).toBe(text));

test('dates as the lists write them', () => {
  const dated = { date_group: '2024-03-05', plan_begin_time_short: '14:30', periods: 1.5 };
  expect(formatDateInfo({ ...dated, week: 2 })).toBe('3月05日 星期二 14:30 1.5课时');
  expect(formatDateInfo({ ...dated, periods: 0.3 }, ['', ' '])).toBe('3月05日星期二 14:30 30分钟');
  expect(monthText('2024-03-05', '/')).toBe('2024/3');
});

test('a comment shows how long ago it was written, after a year its date', () => {
  const now = Date.now() / 1000;
  // Five seconds ahead is cut back to now. 7300 seconds are two hours and 100 seconds.
  expect([0, now + 5, now - 7300].map(writtenAt)).toEqual(['', '刚刚', '2小时前']);
  expect(writtenAt(now - 400 * 86_400)).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/);
});
