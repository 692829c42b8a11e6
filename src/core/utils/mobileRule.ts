import type { UserInfo } from '../store/user';
import { isValidMobile } from './checks';

/**
 * Whether a mobile number will do for this user's school. Mainland numbers have eleven digits; as soon as one of the
 * user's organisations is abroad, or doesn't say where it is, any number passes.
 */
export function mobileFits(number: string, user: Pick<UserInfo, 'role_contexts'> | null | undefined): boolean {
  const isNeedPhoneValid = (user?.role_contexts ?? []).every(({ orgCountry }) => Number(orgCountry ?? 0) !== 0);
  return isNeedPhoneValid ? isValidMobile(number) : number !== '';
}
