/*
 * Checks the life of a login: logging in, refreshing the profile, switching the organisation,
 * logging out, and the menus and profile fields that depend on it. `beforeEach` creates a new
 * store and logs in, so a test starts as user `u1` in organisation `o1` unless it logs out itself.
 * Several tests start a request without awaiting it, change the login, and then let
 * `repliesArrived` deliver the late reply, to prove that it doesn't affect the next login.
 */
import { takeLoginEnd } from '../ajax';
import { env } from '../config';
import { call } from '../operation';
import { fakeServer, repliesArrived } from '../testing/fakeServer';
import { memoryStore } from '../testing/memoryStore';
import * as session from './user';

jest.mock('@/platform/vault', () => ({}));
jest.mock('@/platform/appState', () => ({}));
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));

const server = fakeServer();
let store: ReturnType<typeof memoryStore>;
/**
 * A function rather than a value, so that it reads the current state of whichever store
 * `beforeEach` created last.
 */
const user = () => store.getState().user;

/**
 * `organization_id` has to occur in `role_contexts`: the tests that empty this list expect the
 * login to end.
 */
const profile = {
  uid: 'u1',
  token: 't1',
  realname: '王老师',
  loginname: 'wang',
  organization_id: 'o1',
  user_type: 4,
  role_contexts: [{ orgID: 'o1' }, { orgID: 'o2' }],
};
/**
 * The typed name differs from `loginname` in its capital and trailing space, so a test can tell
 * which of the two is kept. The profile also remains the server's reply until a test sets another.
 */
const logIn = (password = 'p') => {
  server.answers({ result: true, data: profile });
  return call(session.loginWithEmail('Wang ', password));
};

beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  store = memoryStore();
  await logIn();
});

test('a login is complete when its promise settles, and offers the name as it was typed next time', () => {
  expect(user()).toMatchObject({ isLoggedIn: true, id: 'u1', currentOrgID: 'o1', login_name: 'Wang ' });
});

test('with the initial password, the user is not logged in, but can change it', async () => {
  // The login is refused as such, yet its token must remain usable: the password change that
  // follows still sends `t1,o1`, the token and the organisation joined by a comma.
  await logIn(env.initialPassword);
  expect(user().isLoggedIn).toBe(false);
  server.answers({ result: true });
  await call(session.userChangePassword({ old_password: 'a', password: 'b', password1: 'b' }));
  expect(server.sent.at(-1)?.headers.token).toBe('t1,o1');
});

test.each([
  ['an address that is not there', 'gone', 404],
  ['a refusal inside a successful reply', { result: true, data: { result: false, message: '密码错误' } }, 200],
])('%s logs nobody in', async (_what, body, status) => {
  // Undoes the login from `beforeEach`; otherwise the final check would see the earlier login
  // instead of the failed one.
  store.dispatch({ type: 'LOGGED_OUT' });
  server.answers(body, status);
  expect((await call(session.loginWithEmail('wang', 'p'))).ok).toBe(false);
  expect(user()).toMatchObject({ isLoggedIn: false, userInfo: null });
});

// The last column holds the profile fields expected afterwards, or null where the login must end.
// An explicit `result: false` ends it, while `{ status: 'busy' }`, which has no `result`, must
// not.
test.each([
  ['a new profile is taken', { result: true, data: { ...profile, realname: '王' } }, 200, { realname: '王' }],
  ['no connection keeps the login', 'down', 503, { realname: '王老师' }],
  ['what is no profile keeps the login', 'gone', 404, { realname: '王老师' }],
  ['an empty reply keeps the login', 'null', 200, { realname: '王老师' }],
  ["a gateway's reply keeps the login", { status: 'busy' }, 200, { realname: '王老师' }],
  ['a refusal ends the login', { result: false }, 200, null],
  ['a lost organisation ends the login', { result: true, data: { ...profile, role_contexts: [] } }, 200, null],
])('refreshing the profile: %s', async (_what, body, status, userInfo) => {
  server.answers(body, status);
  await call(session.auth());
  expect(user().isLoggedIn).toBe(userInfo !== null);
  if (userInfo) expect(user().userInfo).toMatchObject(userInfo);
  else expect(user().userInfo).toBeNull();
});

test.each([
  ['a disabled account', { result: false, message: '账号已停用' }, '账号已停用'],
  ['a lost organisation', { result: true, data: { ...profile, role_contexts: [] } }, /机构/],
])('%s: the login screen can say why, once', async (_what, body, reason) => {
  server.answers(body);
  await call(session.auth());
  // `stringMatching` accepts both a string and a pattern: the first row expects the server's own
  // message, the second a text that mentions 机构. Reading the reason also clears it, so the second
  // read gives undefined.
  expect(takeLoginEnd()).toEqual(expect.stringMatching(reason));
  expect(takeLoginEnd()).toBeUndefined();
});

test('logging out works without a connection, and the server hears who it was', async () => {
  server.isDown();
  store.dispatch(session.logout());
  await repliesArrived();
  // The store forgets the user at once, but the request must still carry the old token, or the
  // server couldn't tell whose login to end.
  expect(server.sent.at(-1)?.headers.token).toBe('t1,o1');
  expect(user()).toMatchObject({ isLoggedIn: false, userInfo: null, login_name: 'Wang ' });
});

test('the inventory login of one school is never used for another', async () => {
  const inventory = { userId: 7, userType: 5, leagueId: 3, token: 'j1' };
  server.answers({ code: 0, data: inventory });
  await store.dispatch(session.loginByJXC('u1'));
  expect(user()).toMatchObject({ jxcLoginToken: 'j1', jxcLeagueId: 3 });

  server.answers({ result: true, data: { ...profile, organization_id: 'o2' } });
  await call(session.switchOrgContext('u1-in-o2'));
  expect(server.sent.at(-1)?.body).toEqual({ userID: 'u1-in-o2' });
  // Switching to `o2` keeps the user logged in but clears the inventory token and league, which
  // were obtained under `o1`.
  expect(user()).toMatchObject({ currentOrgID: 'o2', isLoggedIn: true, jxcLoginToken: null, jxcLeagueId: null });

  server.answers({ code: 0, data: inventory });
  // Not awaited: the login in `o1` is dispatched before the inventory reply arrives, so that reply
  // belongs to the earlier context and its token must be dropped.
  store.dispatch(session.loginByJXC('u1'));
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'u1', userInfo: profile } });
  await repliesArrived();
  expect(user().jxcLoginToken).toBeNull();
});

test.each([
  ['a new profile', { result: true, data: profile }, 200],
  ['a refusal', { result: false }, 200],
  ['an ended login', '', 401],
])('%s that comes for an earlier login leaves the next one alone', async (_what, body, status) => {
  server.answers(body, status);
  // Sent under the login of `u1`, and answered after `u2` has logged in. Neither a profile, a
  // refusal nor a 401 may then change the state of `u2`.
  call(session.auth());
  const next = { ...profile, uid: 'u2', token: 't2' };
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'u2', userInfo: next } });
  await repliesArrived();
  expect(user()).toMatchObject({ isLoggedIn: true, userInfo: next });
});

// In the second row the user and token stay the same and just the organisation changes, which must
// be enough to make earlier requests obsolete.
test.each([
  ['a logout', { type: 'LOGGED_OUT' }],
  ['a switch', { type: 'LOGGED_IN', data: { id: 'u1', userInfo: { ...profile, organization_id: 'o2' } } }],
])('after %s neither the store nor the caller hears of what was asked before', async (_what, change) => {
  // Attached with `finally`, it would run on success and on failure alike. That it is not called
  // shows that both promises stay pending, so code awaiting such a request doesn't continue after
  // the change.
  const goOn = jest.fn();
  server.answers({ result: true, data: { menus: [{ key: 'a', name: 'a' }] } });
  call(session.getUserMenus()).finally(goOn);
  server.isDown();
  call(session.getUserMenus()).finally(goOn);
  store.dispatch(change);
  await repliesArrived();
  expect(goOn).not.toHaveBeenCalled();
  expect(store.getState().menu.items).toEqual([]);
});

test('menus: what other platforms offer is left out, what the phone lacks is hidden', async () => {
  const child = (support?: string) => ({ key: 'k', name: 'n', support });
  // The entry 审批 is missing from the result altogether; the rest stay, with `visible` set. No
  // `child` key means visible, whereas a list needs at least one child for the phone, so an empty
  // list is hidden.
  const menus = [
    { key: 'a', name: '审批' },
    { key: 'b', name: 'no children' },
    { key: 'c', name: 'an empty list of children', child: [] },
    { key: 'd', name: 'one for the phone', child: [child('pc,app'), child('pc'), child()] },
    { key: 'e', name: 'none for the phone', child: [child('pc')] },
  ];
  server.answers({ result: true, data: { menus, roles: [1] } });
  await call(session.getUserMenus());
  expect(store.getState().menu.items.map(({ key, visible }) => [key, visible])).toEqual([
    ['b', true],
    ['c', false],
    ['d', true],
    ['e', false],
  ]);
  // Index 2 is the entry `d`, since the first one was left out. Of its children just `pc,app` is
  // visible; `pc` alone and a missing `support` both hide the child.
  expect(store.getState().menu.items[2].child?.map(({ visible }) => visible)).toEqual([true, false, false]);
});

test('a changed profile field shows at once, a new picture in both its sizes', async () => {
  server.answers({ result: true });
  await call(session.changeUserInfo(8, '138'));
  server.answers({ result: true, image_url: 'https://x/1.png' });
  await call(session.uploadPhoto('base64', 2));
  // This second upload is confirmed without an `image_url`; the picture from the first upload has
  // to stay in both fields instead of being overwritten with undefined.
  server.answers({ result: true });
  await call(session.uploadPhoto('base64', 2));
  const icon = 'https://x/1.png';
  expect(user().userInfo).toMatchObject({ phone: '138', phone_full: '138', icon, icon_large: icon });
});
