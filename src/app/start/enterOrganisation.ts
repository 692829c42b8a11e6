import { loginByJXC, switchOrgContext } from '@/core/actions/user';
import { call, run } from '@/core/operation';
import { STORE_INSTANCE } from '@/core/store/instance';
import type { RoleContext } from '@/core/store/user';
import { isHeadquartersStaff } from '@/core/utils/people';
import { tell } from './tell';

let newest = 0;

/**
 * Switches to another organisation of the user, on both servers. Ignores stale responses: after a tap on another
 * organisation, or a logout.
 */
export async function enterOrganisation({ orgUserID }: RoleContext) {
  newest += 1;
  const turn = newest;
  const isCurrent = () => turn === newest && Boolean(STORE_INSTANCE?.getState().user.isLoggedIn);
  const { ok, message, data } = await call(switchOrgContext(orgUserID, isCurrent));
  if (!isCurrent()) return;
  if (!ok) return tell(message);
  if (data && !isHeadquartersStaff(data)) await run(loginByJXC(data.uid));
}
