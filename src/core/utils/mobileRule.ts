import type { UserInfo } from '../store/user';
import { isValidMobile } from './checks';

/**
 * Whether a mobile number is accepted. It must be a mainland Chinese one, unless one of the user's organisations has no
 * country code (`orgCountry`): then any number will do.
 */
export function mobileFits(number: string, user: Pick<UserInfo, 'role_contexts'> | null | undefined): boolean {
  const isNeedPhoneValid = (user?.role_contexts ?? []).every(({ orgCountry }) => Number(orgCountry ?? 0) !== 0);
  return isNeedPhoneValid ? isValidMobile(number) : number !== '';
}
