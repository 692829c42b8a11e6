import type { thisStart as ThisStart } from './thisStart';

/** Loading the page again in the same tab is no new start. */
export const thisStart: typeof ThisStart = {
  mark: (name) => sessionStorage.setItem(name, '1'),
  has: (name) => sessionStorage.getItem(name) !== null,
};
