import { createHash } from 'node:crypto';
import { type User, users } from '../data/people';

const derived = (kind: string, user: User) => createHash('sha1').update(`${kind}/${user.uid}`).digest('hex');

/** Derived from the user, so that everybody stays logged in when the server restarts. */
export const tokenOf = (user: User) => derived('token', user);

/** Opens the dashboards and nothing else. */
export const dashboardTokenOf = (user: User) => derived('dashboard', user);

/** Reads the `token` header: the token alone, or the token, a comma and the chosen organisation. */
export function userOf(header: string | undefined): User | undefined {
  const token = header?.split(',')[0];
  return token ? users.rows.find((user) => tokenOf(user) === token) : undefined;
}
