import { createHash } from 'node:crypto';

export const NO_ID = '00000000-0000-0000-0000-000000000000';

/** A GUID derived from a name, so that it is the same after every restart: `guid('student/12')`. */
export function guid(name: string) {
  const hex = createHash('sha1').update(name).digest('hex');
  return [hex.slice(0, 8), hex.slice(8, 12), hex.slice(12, 16), hex.slice(16, 20), hex.slice(20, 32)].join('-');
}

let count = 0;

/** An id for a record that is created while the server runs. */
export function newId() {
  count += 1;
  return guid(`new/${count}`);
}

export const restartIds = () => {
  count = 0;
};
