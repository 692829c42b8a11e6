import type { thisStart as ThisStart } from './thisStart';

/** Reloading the page in the same tab doesn't count as a start. */
export const thisStart: typeof ThisStart = {
  mark: (name) => sessionStorage.setItem(name, '1'),
  has: (name) => sessionStorage.getItem(name) !== null,
};
