import { accounts, PASSWORD } from '../accounts';
import { table } from '../kit';

const INITIAL_PASSWORD = '502731';

const passwords = table<{ account: string; password: string }>('account', () =>
  accounts.map(({ account, password }) => ({ account, password })),
);

export const passwordOf = (account: string) => passwords.get(account)?.password ?? PASSWORD;
export const setPassword = (account: string, password: string) => passwords.save({ account, password });

/** Resets the password to the initial one, which must be changed at the next login. */
export function resetPassword(account: string) {
  setPassword(account, INITIAL_PASSWORD);
  return INITIAL_PASSWORD;
}
