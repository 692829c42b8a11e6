/*
 * Checks how a start date and weekly slots become dated lessons, and which slot labels each school
 * type gets.
 */
import { firstLessons, slotLabels, weeklySlot } from './lessonTimes';

// Wednesday 6 May 2026, late in the evening: in UTC it is another day.
const wednesday = new Date(2026, 4, 6, 23, 30);

// From Wednesday, day 3, Sunday is 0 - 3 = -3, and adding 7 makes 4 days ahead: 10 May. Wednesday
// itself is 0 ahead, so the start date counts.
test.each([
  ['周三', '2026-05-06'],
  ['周四', '2026-05-07'],
  ['周日', '2026-05-10'],
  ['周一', '2026-05-11'],
  ['周二', '2026-05-12'],
])('the first lesson on %s, from a Wednesday on, is on %s', (week, day) => {
  const { TimeList } = firstLessons(wednesday, [{ week, start: '08:00', end: '09:00' }]);
  expect(TimeList).toEqual([`${day} 08:00:00;${day} 09:00:00`]);
});

test('slots are sent in the order in which they were added, twice when added twice', () => {
  const late = { week: '周五', start: '18:00', end: '19:30' };
  const early = { week: '周四', start: '08:00', end: '09:00' };
  const { TimeStrList } = firstLessons(wednesday, [late, early, late]);
  expect(TimeStrList).toEqual(['周五 18:00 ~ 19:30', '周四 08:00 ~ 09:00', '周五 18:00 ~ 19:30']);
});

test('campuses and kindergartens have time slots of their own, which are sent alike', () => {
  const slot = (TimeId: string, TimeType: number) => ({ TimeId, TimeStart: '08:00', TimeEnd: '09:00', TimeType });
  // `slotLabels` puts no spaces around "~" for school type 1 but does for 2; `weeklySlot` trims
  // them, so both labels give equal slots.
  const slots = [slot('a', 1), slot('b', 2)];
  expect(slotLabels(slots, 1)).toEqual(['08:00~09:00']);
  expect(slotLabels(slots, 2)).toEqual(['08:00 ~ 09:00']);
  expect(slotLabels(slots, undefined)).toEqual([]);
  expect(weeklySlot('周一', '08:00 ~ 09:00')).toEqual(weeklySlot('周一', '08:00~09:00'));
});
