/*
 * Runs the browser's back handling against a fake history whose `go` lands only after 10 ms, and
 * checks on which entry the page ends up.
 */
import { setOpenScreens, watchBrowserBack } from './browserBack.web';

test('screens that close faster than the browser moves never take the user out of the app', () => {
  jest.useFakeTimers();
  let place = 0;
  let onMoved = (_event: object) => {};
  const history = {
    get state() {
      return { entry: place };
    },
    replaceState() {},
    pushState: ({ entry }: { entry: number }) => {
      place = entry;
    },
    // As in a browser, the move is made later, from wherever the page stands by then.
    go: jest.fn((by: number) =>
      setTimeout(() => {
        place += by;
        onMoved({ state: history.state });
      }, 10),
    ),
  };
  const addEventListener = (_type: string, listener: typeof onMoved) => {
    onMoved = listener;
  };
  Object.assign(globalThis, { history, addEventListener });
  watchBrowserBack();
  // Starting at entry 1, 3 pushes two more entries and 2 starts `go(-1)`. The last three calls
  // only change the wanted count while that move is pending. It lands on entry 2, which equals the
  // last count, so no second move follows.
  for (const count of [3, 2, 3, 1, 2]) setOpenScreens(count);
  expect(history.go).toHaveBeenCalledTimes(1);
  jest.runAllTimers();
  expect(place).toBe(2);
});
