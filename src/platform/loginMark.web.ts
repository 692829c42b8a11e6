import type { loginMark as LoginMark } from './loginMark';

/** scripts/chunks.js reads it too, to fetch Home from the first moment. */
const NAME = 'login';

export const loginMark: typeof LoginMark = {
  read: () => {
    try {
      return localStorage.getItem(NAME) ?? undefined;
    } catch {
      // A browser that keeps nothing shares nothing between its pages either.
      return undefined;
    }
  },
  renew: (isLoggedIn) => {
    try {
      localStorage.setItem(NAME, `${isLoggedIn ? 'in' : 'out'} ${Date.now()} ${Math.random()}`);
    } catch (error) {
      console.warn('Other pages of the app are not told of this login', error);
    }
  },
  onChange: (listener) => window.addEventListener('storage', ({ key }) => key === NAME && listener()),
};
