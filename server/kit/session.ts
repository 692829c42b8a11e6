import { createHash } from 'node:crypto';
import { type User, users } from '../data/people';

const derived = (kind: string, user: User) => createHash('sha1').update(`${kind}/${user.uid}`).digest('hex');

/** Derived from the user, so that logins stay valid when the server restarts. */
export const tokenOf = (user: User) => derived('token', user);

/** A token that only gives access to the dashboards. */
export const dashboardTokenOf = (user: User) => derived('dashboard', user);

/** The `token` header is either the token alone, or the token, a comma and the selected organisation. */
export function userOf(header: string | undefined): User | undefined {
  const token = header?.split(',')[0];
  return token ? users.rows.find((user) => tokenOf(user) === token) : undefined;
}
