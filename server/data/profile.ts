import type { Wire } from '@/core/types';
import { tokenOf } from '../kit/session';
import { organisations } from './organisations';
import { type User, users } from './people';

/** Who works in two schools on equal terms has to say first where to work now. */
const choosesFirst = (user: User) => user.loginname === 'choose';

/** The record that every login and profile refresh answers. `chosen`: an organisation has been picked already. */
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
