/*
 * Checks the swipe arithmetic on plain numbers, without rendering a row.
 */
import { dragged, isSideways, staysOpen } from './swipe';

// From 0, -16 gives -32, still right of the limit -100 / 3; -17 gives -34, which is past it.
test.each([
  [0, -16, false],
  [0, -17, true],
  // The finger may go on: the row doesn't.
  [0, -300, true],
  [-100, 1, false],
  [-100, -5, true],
])('from %d, a finger that moved by %d leaves the row open: %s', (start, dx, isOpen) =>
  expect(staysOpen(start < 0, dragged(start, dx))).toBe(isOpen),
);

test('only a movement to the side takes the row along, and never past its place', () => {
  expect(
    [
      { dx: -11, dy: 9 },
      { dx: -10, dy: 0 },
      { dx: -30, dy: 10 },
    ].map(isSideways),
  ).toEqual([true, false, false]);
  expect(dragged(-100, 80)).toBe(0);
});
