/*
 * Handles login, registration and the user's own account. Handlers wrapped in open are those
 * needed before there is a session, so they find the user by name or phone; the others receive the
 * user as me. Passwords are kept apart from the user rows, under the login name, so user rows with
 * the same login name share one password. A successful login or a switch of organisation answers
 * with profileOf.
 */
import { SMS_CODE } from '../accounts';
import { schoolID } from '../data/organisations';
import { passwordOf, setPassword } from '../data/passwords';
import { type User, users } from '../data/people';
import { profileOf } from '../data/profile';
import { menusOf, rolesOf } from '../data/roles';
import { fail, idsOf, newId, type Operations, ok, open } from '../kit';
import { tokenOf } from '../kit/session';
import { picture } from '../pages/pictures';

/**
 * Accepts the login name or the full phone number, ignoring spaces around it. The first matching
 * row wins, which matters where a login name occurs in several organisations.
 */
const byName = (name = '') =>
  users.rows.find((user) => user.loginname === name.trim() || user.phone_full === name.trim());

/** The fields that "user/changeInfo" sets, by `type`. */
const PROFILE_FIELDS: Record<number, (keyof User)[]> = {
  1: ['realname', 'name'],
  2: ['gender'],
  5: ['chinese_name'],
  6: ['birthday'],
  8: ['phone', 'phone_full'],
  10: ['icon', 'icon_large'],
};

/**
 * An unknown type has no fields and changes nothing. Type 8 writes the number to both phone
 * fields, and type 2 stores the gender as a number because other code compares it with 1.
 */
function change(me: User, type: number, value: string) {
  for (const field of PROFILE_FIELDS[type] ?? []) {
    Object.assign(me, { [field]: type === 2 ? Number(value) : value });
  }
}

export const operations: Operations = {
  'user/AdminLogin': open(({ userName = '', password }) => {
    const user = byName(userName);
    // An unknown account and a wrong password get the same reply.
    if (!user || passwordOf(user.loginname) !== password) return fail('账号或密码错误');
    return profileOf(user, false);
  }),
  ValidateCodeImage: open(() => ({ ValidCodeUrl: picture('code', SMS_CODE), ValidID: newId() })),
  'user/sendSMS': open(({ phone, smCode }) => {
    if (smCode !== SMS_CODE) return fail('图形验证码错误');
    if (!byName(phone)) return fail('该手机号尚未注册');
    return ok();
  }),
  'user/MobileLogin': open(({ mobile, code }) => {
    const user = byName(mobile);
    if (!user) return fail('该手机号尚未注册');
    if (code !== SMS_CODE) return fail('验证码错误');
    return profileOf(user, false);
  }),
  'App/AppToRegister': open(() => ({ Register: true })),
  'user/RegisterOrgTeacher': open(({ username, password }) => {
    // Checked before setPassword, which would otherwise replace the password of an existing
    // account.
    if (byName(username)) return fail('该账号已存在，请直接登录');
    setPassword(username, password);
    const example = users.rows.find((user) => user.loginname === 'teacher') as User;
    // The new teacher starts as a copy of the example user, so fields not listed here, such as
    // user_type, come from that row. The listed ones must be overridden, above all uid, the key
    // that users are looked up by.
    users.save({
      ...example,
      uid: newId(),
      loginname: username,
      realname: '新教师',
      name: '新教师',
      chinese_name: '',
      phone: username,
      phone_full: username,
      organization_id: schoolID('xixi'),
    });
    return ok();
  }),
  'user/GetAdminInfo': (_body, me, request) => profileOf(me, Boolean(idsOf(request.req.header('token'))[1])),
  'user/OrganizationSwitchByUser': ({ userID }, me) => {
    const there = users.get(userID);
    // A person has a separate user row in each organisation, linked by the login name. A missing
    // row or another login name counts as not being a member.
    if (there?.loginname !== me.loginname) return fail('您不在该机构中');
    return profileOf(there, true);
  },
  'user/GetUserMenus': (_body, me) => ({ menus: menusOf(me), roles: rolesOf(me) }),
  'user/logout': open(() => ok()),
  'user/changePwd': ({ old_password, password, password1 }, me) => {
    // Both checks come before the change, so a refused request leaves the old password in force.
    if (passwordOf(me.loginname) !== old_password) return fail('原密码错误');
    if (password !== password1) return fail('两次输入的密码不一致');
    setPassword(me.loginname, password);
    return ok();
  },
  'user/changeInfo': ({ type, info }, me) => {
    change(me, Number(type), info);
    return ok();
  },
};

export const inventory: Operations = {
  '/inventory/teacher/login': open(({ userId }) => {
    const user = users.get(userId);
    if (!user || [1, 3].includes(user.user_type)) return { result: false, message: '该用户没有进销存权限' };
    // The app lets user types 5 and 8 edit: the principal and the storekeeper.
    const userType = user.user_type === 2 ? 8 : user.user_type;
    // User type 2 is sent as 8, the others allowed here keep their number: 5 stays 5.
    return { userId: user.uid, userType, leagueId: user.organization_id, token: tokenOf(user) };
  }),
};
