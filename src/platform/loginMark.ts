/**
 * Tells the other tabs of this app in one browser about logins and logouts. Unlike the vault, it can be read and written
 * synchronously. It holds no secret: only whether somebody is logged in, and a value that changes each time. Phones have
 * no tabs and don't need it.
 */
export const loginMark = {
  read: (): string | undefined => undefined,
  renew: (_isLoggedIn: boolean) => {},
  /** Calls back when another tab has renewed it. */
  onChange: (_listener: () => void) => {},
};
