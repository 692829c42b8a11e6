/**
 * A note that every page of this app in one browser can read and write at once, unlike the vault. It holds no secret:
 * only whether somebody is logged in, and a mark that changes with each login. A phone runs one app, and has none.
 */
export const loginMark = {
  read: (): string | undefined => undefined,
  renew: (_isLoggedIn: boolean) => {},
  /** Another page has renewed it. */
  onChange: (_listener: () => void) => {},
};
