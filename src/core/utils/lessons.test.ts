/*
 * Checks lesson times and the wording of lesson lengths.
 */
import { getTeachLocalDate, periodsText } from './lessons';

test('an online lesson begins at its UTC time, any other at its local time', () => {
  const online = getTeachLocalDate({ teach_way: '2', teach_begin_time_GTM: '2024-03-10 02:30:00', periods: 2 });
  expect(online).toEqual({
    plan_begin_time: new Date(Date.UTC(2024, 2, 10, 2, 30)),
    plan_end_time: new Date(Date.UTC(2024, 2, 10, 4, 30)),
    teach_way: 2,
  });
  // Below 1, 0.5 means 50 minutes, not half an hour; way 3 is returned as 1.
  const present = getTeachLocalDate({ teach_way: 3, plan_begin_time: '2024-03-09 09:00', periods: 0.5 });
  expect(present).toEqual({
    plan_begin_time: new Date(2024, 2, 9, 9, 0),
    plan_end_time: new Date(2024, 2, 9, 9, 50),
    teach_way: 1,
  });
});

// 0.29 * 100 falls just below 29 in floating point, so the minutes must be rounded.
test.each([
  [1.5, '1.5课时'],
  [0.45, '45分钟'],
  [0.29, '29分钟'],
])('a lesson of %d reads %s', (periods, text) => {
  expect(periodsText(periods)).toBe(text);
});
