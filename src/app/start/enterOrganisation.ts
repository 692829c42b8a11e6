import { loginByJXC, switchOrgContext } from '@/core/actions/user';
import { call, run } from '@/core/operation';
import { STORE_INSTANCE } from '@/core/store/instance';
import type { RoleContext } from '@/core/store/user';
import { isHeadquartersStaff } from '@/core/utils/people';
import { tell } from './tell';

let newest = 0;

/**
 * Logs in for another organisation of the user, in both servers. Whoever taps again before the reply means the last
 * organisation: what comes for an earlier one is dropped, and so is all of it when the user has logged out meanwhile.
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
