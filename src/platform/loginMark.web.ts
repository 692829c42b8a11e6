import type { loginMark as LoginMark } from './loginMark';

/** Also read by scripts/chunks.js, which preloads Home for a logged-in user. */
const NAME = 'login';

export const loginMark: typeof LoginMark = {
  read: () => {
    try {
      return localStorage.getItem(NAME) ?? undefined;
    } catch {
      // Without storage, the tabs share no saved state either.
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
