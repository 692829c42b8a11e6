import { configureStore, type RootState, rootReducer } from './index';

const mockSaved = new Map<string, string>();
const mockWrites: string[] = [];
const mockDisk = { full: false };
let mockGoToBackground: () => Promise<unknown> = async () => {};

jest.mock('@/platform/vault', () => ({
  vault: {
    read: async (name: string) => mockSaved.get(name) ?? null,
    write: async (name: string, text: string) => {
      if (mockDisk.full) throw new Error('No room');
      mockWrites.push(name);
      mockSaved.set(name, text);
    },
  },
}));
jest.mock('@/platform/appState', () => ({
  onBackground: (flush: () => Promise<unknown>) => {
    mockGoToBackground = flush;
  },
}));
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));

const start = () =>
  new Promise<ReturnType<typeof configureStore>>((resolve) => {
    const store = configureStore(() => resolve(store));
  });

const profile = (...orgs: string[]) => ({
  uid: 'u1',
  organization_id: 'o1',
  role_contexts: orgs.map((orgID) => ({ orgID })),
});
const names = { name: '王', login_name: 'wang', my_loginname: 'wang' };
const logIn = { type: 'LOGGED_IN', data: { id: 'u1', ...names, userInfo: profile('o1', 'o2') } };
const refresh = (...orgs: string[]) => ({ type: 'FETCH_USERINFO', data: { userInfo: profile(...orgs) } });

/** Something in each kind of slice: reset, kept in part and kept whole. */
const inUse = [
  logIn,
  { type: 'LOADED_COURSES', data: { data_list: [{ courseId: 'c1' }] } },
  { type: 'LOAD_DICTIONARY', data: { Grade: [{ value: '1' }] } },
  { type: 'SET_USER_GROUPS', data: [{ value: 'g1' }] },
  { type: 'TERM_LIST', data: { data_list: [{ value: 'q1' }] } },
  { type: 'NET_TYPE_CHANGE', data: 'wifi' },
  { type: 'UNREAD_MSG_LIST', data: { type: 3, data_list: [{ id: 'm1' }] } },
  { type: 'OTHER_READ_POLICY' },
];

beforeEach(() => {
  mockSaved.clear();
  mockWrites.length = 0;
  mockDisk.full = false;
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

test('a list of actions does what its actions do one after the other', async () => {
  const [together, apart] = [await start(), await start()];
  expect(together.dispatch(inUse)).toEqual(inUse);
  for (const action of inUse) apart.dispatch(action);
  expect(together.getState()).toEqual(apart.getState());
});

test('a refreshed profile that lost the organisation ends the login in every slice, any other keeps it', () => {
  const before = inUse.reduce(rootReducer, undefined) as RootState;
  const loggedOut = rootReducer(before, { type: 'LOGGED_OUT' });
  expect(rootReducer(before, refresh('o2'))).toEqual(loggedOut);
  expect(rootReducer(before, refresh('o1')).user).toMatchObject({ isLoggedIn: true, currentOrgID: 'o1' });

  expect(loggedOut.user).toMatchObject({ isLoggedIn: false, userInfo: null, currentOrgID: '' });
  expect(loggedOut.course.courses).toEqual([]);
  expect(loggedOut.dic).toMatchObject({ Dictionarys: {}, groupDicFull: [{ value: 'g1' }] });
  expect(loggedOut.tuiguan).toBe(before.tuiguan);
  expect(loggedOut.netInfo).toBe(before.netInfo);
  expect(loggedOut.other).toMatchObject({ isReadPolicy: true, unread_list: { 3: [] } });
  expect(rootReducer(loggedOut, { type: 'LOGGED_OUT' })).toEqual(loggedOut);
});

test('an action that no slice knows changes nothing', () => {
  const state = rootReducer(undefined, { type: '' });
  expect(rootReducer(state, { type: 'toString' })).toBe(state);
});

test('the next start finds what was saved; a broken copy starts afresh and takes nothing else along', async () => {
  const first = await start();
  first.dispatch(inUse);
  await mockGoToBackground();
  mockSaved.set('state.course', '{"courses":[');
  mockSaved.set('state.menu', 'null');
  // A key of a later version is missing in the saved copy.
  mockSaved.set('state.netInfo', '{"isConnected":false}');

  const second = (await start()).getState();
  const { course, menu, netInfo, ...others } = first.getState();
  expect(second).toMatchObject(others);
  expect(second.course.courses).toEqual([]);
  expect(second.menu.items).toEqual([]);
  expect(second.netInfo).toEqual({ isConnected: false, netType: '' });
});

test('only what changed is written, at once when the app leaves, and again after a full disk', async () => {
  const store = await start();
  store.dispatch({ type: 'NET_TYPE_CHANGE', data: 'wifi' });
  await mockGoToBackground();
  expect(mockWrites).toEqual(['state.netInfo']);

  mockDisk.full = true;
  store.dispatch({ type: 'TERM_LIST', data: { data_list: [1] } });
  await mockGoToBackground();
  mockDisk.full = false;
  await mockGoToBackground();
  expect(mockWrites).toEqual(['state.netInfo', 'state.tuiguan']);
});
