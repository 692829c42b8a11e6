import { activateKeepAwakeAsync, deactivateKeepAwake, isAvailableAsync } from 'expo-keep-awake';

const TAG = 'app';
let awake = false;
let last = Promise.resolve();

// One after the other: an "off" that overtook its "on" would leave the screen on for good.
function turn(on: boolean) {
  last = last
    .then(async () => {
      if (on === awake || !(await isAvailableAsync())) return;
      await (on ? activateKeepAwakeAsync(TAG) : deactivateKeepAwake(TAG));
      awake = on;
    })
    .catch((error) => console.warn('The screen keeps its own time', error));
}

const holders = new Set<object>();

/** The screen stays on while nobody touches it, until everybody who asked has called what this gives back. */
export function keepAwake(): () => void {
  const holder = {};
  holders.add(holder);
  turn(true);
  return () => {
    holders.delete(holder);
    turn(holders.size > 0);
  };
}
