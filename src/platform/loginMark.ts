/**
 * Tells the browser's other tabs with this app about logins and logouts. Unlike the vault, it is synchronous. It holds
 * no secret: only whether somebody is logged in, and a value that changes each time. Phones don't need it.
 */
export const loginMark = {
  read: (): string | undefined => undefined,
  renew: (_isLoggedIn: boolean) => {},
  /** Calls back when another tab has renewed it. */
  onChange: (_listener: () => void) => {},
};
