/*
 * Calls the listener that `followPhone` registers by hand, and counts how often the screen is
 * unlocked.
 */
import { addOrientationChangeListener, Orientation, unlockAsync } from 'expo-screen-orientation';
import { orientation } from './orientation';

jest.mock('expo-screen-orientation', () => ({
  Orientation: { UNKNOWN: 0, LANDSCAPE_RIGHT: 4 },
  OrientationLock: {},
  lockAsync: jest.fn(async () => {}),
  unlockAsync: jest.fn(async () => {}),
  addOrientationChangeListener: jest.fn(() => ({ remove: jest.fn() })),
}));

test('an iPhone that a button has turned follows the hand again, unless it lies flat', () => {
  orientation.followPhone();
  const turnTo = (way: Orientation) =>
    jest.mocked(addOrientationChangeListener).mock.calls[0]![0]({ orientationInfo: { orientation: way } } as never);
  turnTo(Orientation.UNKNOWN);
  // This one call comes from `followPhone` itself: the unknown orientation adds none.
  expect(unlockAsync).toHaveBeenCalledTimes(1);
  // A known orientation unlocks again, which ends a lock set by a button in the meantime.
  turnTo(Orientation.LANDSCAPE_RIGHT);
  expect(unlockAsync).toHaveBeenCalledTimes(2);
});
