import type { Wire } from '@/core/types';
import { tokenOf } from '../kit/session';
import { organisations } from './organisations';
import { type User, users } from './people';

/** This account belongs to two schools without a default, so the user must choose one after the login. */
const choosesFirst = (user: User) => user.loginname === 'choose';

/** The response to a login and to a reload of the profile. `chosen`: the user has already selected an organisation. */
export function profileOf(user: User, chosen: boolean): Wire {
  const everywhere = users.rows.filter((other) => other.loginname === user.loginname);
  return {
    ...user,
    token: tokenOf(user),
    organization_id: chosen || !choosesFirst(user) ? user.organization_id : '',
    role_contexts: everywhere.map((other) => ({
      ...organisations.get(other.organization_id),
      orgUserID: other.uid,
    })),
  };
}
