import type { UserInfo } from '../store/user';
import { isValidMobile } from './checks';

type User = Pick<UserInfo, 'role_contexts'> | null | undefined;

/**
 * Whether the user's mobile numbers must be mainland Chinese ones. If one of their organisations has no country code
 * (`orgCountry`), any number will do.
 */
export const isNeedPhoneValid = (user: User) =>
  (user?.role_contexts ?? []).every(({ orgCountry }) => Number(orgCountry ?? 0) !== 0);

/** Whether a mobile number is accepted. */
export const mobileFits = (number: string, user: User): boolean =>
  isNeedPhoneValid(user) ? isValidMobile(number) : number !== '';
