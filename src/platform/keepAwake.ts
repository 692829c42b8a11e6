import { activateKeepAwakeAsync, deactivateKeepAwake, isAvailableAsync } from 'expo-keep-awake';

const TAG = 'app';
let awake = false;
let last = Promise.resolve();

// One after the other: if an "off" overtook its "on", the screen would stay on.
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

/** Keeps the screen on until every caller has called the function that this returns. */
export function keepAwake(): () => void {
  const holder = {};
  holders.add(holder);
  turn(true);
  return () => {
    holders.delete(holder);
    turn(holders.size > 0);
  };
}
