import type { thisStart as ThisStart } from './thisStart';

/** For browsers that keep no data of the site: reading `sessionStorage` throws there. */
const marks = new Set<string>();

/** Reloading the page in the same tab doesn't count as a start. */
export const thisStart: typeof ThisStart = {
  mark: (name) => {
    marks.add(name);
    try {
      sessionStorage.setItem(name, '1');
    } catch (error) {
      console.warn('The browser keeps no data of this site', error);
    }
  },
  has: (name) => {
    try {
      return marks.has(name) || sessionStorage.getItem(name) !== null;
    } catch {
      return false;
    }
  },
};
