/*
 * Turns the stored user into an analytics profile and then records the start event, in that order.
 * Without a logged-in user neither is sent.
 */
import { countly } from '@/core/analytics';
import type { UserState } from '@/core/store/user';
import { currentRole, roleName } from './tabs';

/**
 * `??` replaces only null and undefined, so 0 becomes '0' and a missing value ''.
 */
const text = (value?: string | number | null) => String(value ?? '');
/**
 * `||` also replaces the empty string, so '' and null both become '0'.
 */
const code = (value?: string | number | null) => String(value || 0);

/** Reports to the analytics who the user is, and that `Home` was opened. */
export function recordStart(user: Pick<UserState, 'userInfo' | 'currentOrgID'>) {
  const { userInfo } = user;
  if (!userInfo) return;
  const { uid, organization_id, loginname, email, phone, icon, gender, user_type } = userInfo;
  // The name is the first non-empty one of the four, as `||` skips '' too.
  countly.recordUserData({
    uid: text(uid),
    name: text(userInfo.name || userInfo.realname || userInfo.chinese_name || userInfo.nick_name),
    username: text(loginname),
    email: text(email),
    organizationId: text(organization_id),
    organization: roleName(currentRole(user)),
    phone: text(phone),
    picture: text(icon),
    picturePath: '',
    gender: code(gender),
    userType: code(user_type),
  });
  countly.recordEvent('VarNoArdentisTimesEvent', { zurizidu: `${organization_id}@2`, ZurizIduTeacher: `${uid}@2` }, 1);
}
