import { getToken } from '../config';
import type { Action } from './dispatch';
import { configureStore, type RootState, rootReducer } from './index';
import { setStoreInstance } from './instance';

/**
 * Jest lifts `jest.mock` calls above the imports, and their factories may refer to outside
 * variables only if the names begin with `mock`. The variables are read inside the mocked
 * functions, not while a factory runs, so they are initialised by the time they are needed.
 */
const mockSaved = new Map<string, string>();
const mockWrites: string[] = [];
const mockDisk = { full: false };
/**
 * The flush of the store started last. Each `start` replaces it, so a test with two tabs must copy
 * it before it opens the next one.
 */
let mockGoToBackground: () => Promise<unknown> = async () => {};
let mockInBackground = false;

jest.mock('@/platform/vault', () => {
  const write = async (name: string, text: string) => {
    // Throws before anything is recorded, so `mockWrites` lists successful writes only and the
    // earlier text stays in `mockSaved`.
    if (mockDisk.full) throw new Error('No room');
    mockWrites.push(name);
    mockSaved.set(name, text);
  };
  return {
    vault: {
      read: async (name: string) => mockSaved.get(name) ?? null,
      write,
      update: (name: string, change: (text?: string) => string) => {
        // An extra run without text, whose result is thrown away: the callback must bear being
        // called more than once, and what it computed in the last run is what counts.
        change();
        return write(name, change(mockSaved.get(name)));
      },
    },
  };
});
jest.mock('@/platform/appState', () => ({
  isInBackground: () => mockInBackground,
  onBackground: (flush: () => Promise<unknown>) => {
    mockGoToBackground = flush;
  },
}));
/**
 * One mark for all stores of a test, as tabs of one browser share it. `renewals` is not reset
 * between tests, which does no harm, since marks are compared only for equality and for their
 * `out` prefix.
 */
const mockMark = { value: undefined as string | undefined, renewals: 0 };
jest.mock('@/platform/loginMark', () => ({
  loginMark: {
    read: () => mockMark.value,
    renew: (isLoggedIn: boolean) => {
      // Gives `in 1`, then `out 2`, and so on. The counter makes two logins in a row differ, so
      // that a tab notices the second one although both begin with `in`.
      mockMark.value = `${isLoggedIn ? 'in' : 'out'} ${++mockMark.renewals}`;
    },
    // No tab is told of a new mark. It finds out at its next flush, which lets a test choose the
    // moment.
    onChange: () => {},
  },
}));
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));

const unsaved = jest.fn();
const start = () =>
  new Promise<ReturnType<typeof configureStore>>((resolve) => {
    // The callback uses `store`, so it must not run before `configureStore` has returned. Waiting
    // for it means that a test sees the restored state, not the initial one.
    const store = configureStore(() => resolve(store), unsaved);
  });

/**
 * `orgs` are the organisations the user belongs to, while the current one stays `o1`.
 * `profile('o2')` therefore describes a user who has lost the current organisation.
 */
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
  mockMark.value = undefined;
  unsaved.mockClear();
  // Unreadable copies and failed writes are reported with a warning, and several tests provoke
  // them on purpose.
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

test('a list of actions does what its actions do one after the other', async () => {
  const [together, apart] = [await start(), await start()];
  expect(together.dispatch(inUse)).toEqual(inUse);
  // Nothing is awaited between the dispatches and the comparison, so neither store can load what
  // the other has saved meanwhile.
  for (const action of inUse) apart.dispatch(action);
  expect(together.getState()).toEqual(apart.getState());
});

test('a refreshed profile that lost the organisation ends the login in every slice, any other keeps it', () => {
  const before = inUse.reduce(rootReducer, undefined) as RootState;
  const loggedOut = rootReducer(before, { type: 'LOGGED_OUT' });
  expect(rootReducer(before, refresh('o2'))).toEqual(loggedOut);
  expect(rootReducer(before, refresh('o1')).user).toMatchObject({ isLoggedIn: true, currentOrgID: 'o1' });

  // A profile without `role_contexts` says nothing about membership and must not be taken for a
  // lost organisation.
  const withoutList = { type: 'FETCH_USERINFO', data: { userInfo: { uid: 'u1' } } };
  expect(rootReducer(before, withoutList).user.isLoggedIn).toBe(true);

  expect(loggedOut.user).toMatchObject({ isLoggedIn: false, userInfo: null, currentOrgID: '' });
  expect(loggedOut.course.courses).toEqual([]);
  expect(loggedOut.dic.Dictionarys).toEqual({});
  // `toBe` asks for the same object: a slice that is kept at a logout returns its state untouched
  // instead of a copy.
  expect(loggedOut.tuiguan).toBe(before.tuiguan);
  expect(loggedOut.netInfo).toBe(before.netInfo);
  expect(loggedOut.other).toMatchObject({ isReadPolicy: true, unread_list: { 3: [] } });
  expect(rootReducer(loggedOut, { type: 'LOGGED_OUT' })).toEqual(loggedOut);
});

test.each([
  ['a logout', { type: 'LOGGED_OUT' }],
  [
    'a switch of organisation',
    { ...logIn, data: { ...logIn.data, userInfo: { ...profile('o2'), organization_id: 'o2' } } },
  ],
])('nobody of the last organisation is offered or listed after %s', (_, action) => {
  const theirs = [{ uid: 'stranger' }];
  const loaded = [
    { type: 'SET_USER_GROUPS', data: theirs },
    { type: 'SET_DEPARTMENT_DIC_FULL', data: theirs },
    { type: 'NOTICE_SCHOOLUSERLIST', data: { data_list: theirs } },
    { type: 'EX_MYAPPLYLIST', data: { data_list: theirs } },
    { type: 'DR_LIST', data_list: theirs },
    { type: 'LOADED_USER_SESSIONLIST', data: { data_list: theirs } },
    { type: 'LOADED_ALL_ROLES', data: theirs },
    { type: 'LOADED_FLAT_DEPARTMENTS', data: theirs },
    { type: 'PAY_LIST', data_list: theirs },
    { type: 'ZIXUN_MX_INFORMATIONLIST', data: { channelID: 0, pageIndex: 1, data_list: theirs } },
    { type: 'LOADED_FILES_SELF', data: { data_list: [{ file_list: theirs }] } },
  ];
  // Searching the text of the whole state finds the marker in any slice, also where a list has
  // been copied to a second place.
  expect(JSON.stringify([logIn, ...loaded, action].reduce(rootReducer, undefined))).not.toContain('stranger');
});

test('an action that no slice knows changes nothing', () => {
  const state = rootReducer(undefined, { type: '' });
  // `toString` is inherited by every handler object. A plain lookup would find that function, call
  // it and replace the slice with a string, so `slice` asks for own keys. `toBe` also requires
  // that the root object isn't rebuilt when no slice changes.
  expect(rootReducer(state, { type: 'toString' })).toBe(state);
});

test('saved ids are spelt as in the saved profile, however an earlier version has saved them elsewhere', async () => {
  const [lower, upper] = ['a1b2c3d4-00ef-4a00-8000-00000000000f', 'A1B2C3D4-00EF-4A00-8000-00000000000F'];
  const user = {
    isLoggedIn: true,
    id: lower,
    currentOrgID: lower,
    userInfo: { uid: upper, token: lower },
    jxcLoginToken: lower,
    jxcUserId: lower,
  };
  mockSaved.set('state.user', JSON.stringify(user));
  mockSaved.set(
    'state.dr',
    JSON.stringify({ draft_list: [{ UserLogID: lower, UserLogReceive: `${lower},${upper}` }] }),
  );
  const state = (await start()).getState();
  // The spelling of `uid` wins for `id`, `currentOrgID` and the ids in the draft, even inside a
  // comma-separated list. The token and the two `jxc` fields stay in lower case, although they
  // hold the same characters.
  expect(state.user).toMatchObject({ ...user, id: upper, currentOrgID: upper });
  expect(state.dr.draft_list).toEqual([{ UserLogID: upper, UserLogReceive: `${upper},${upper}` }]);
});

test('the next start finds what was saved; a broken copy starts afresh and takes nothing else along', async () => {
  const first = await start();
  first.dispatch(inUse);
  await mockGoToBackground();
  // Three kinds of damage, put in place after the flush so that it can't overwrite them. This text
  // makes `JSON.parse` throw, which is caught for its slice alone; `null` parses, but isn't a
  // record, so the initial slice is taken; the incomplete `netInfo` gets its missing key from the
  // initial state.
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
  // The flush resolves although the write fails. The slice isn't noted as saved, so the next flush
  // finds it changed and writes it again, without waiting for the retry timer.
  await mockGoToBackground();
  mockDisk.full = false;
  await mockGoToBackground();
  expect(mockWrites).toEqual(['state.netInfo', 'state.tuiguan']);
  expect(unsaved).toHaveBeenCalledTimes(1);
});

test('a change in the background is saved without a timer, since Android would run none', async () => {
  const store = await start();
  await mockGoToBackground();
  mockWrites.length = 0;
  mockInBackground = true;
  store.dispatch({ type: 'TERM_LIST', data: { data_list: [1] } });
  // Switched back at once, because `beforeEach` doesn't reset it and the listener has already
  // asked during the dispatch.
  mockInBackground = false;
  // Passes one microtask, in which no timer can fire. A write that depended on `setTimeout` would
  // still be missing in the next line.
  await Promise.resolve();
  expect(mockWrites).toEqual(['state.tuiguan']);
});

test('what another version saved in another shape starts afresh, and the rest of its slice stays', async () => {
  mockSaved.set('state.menu', '{"items":{"a":1},"roles":["r1"]}');
  mockSaved.set('state.other', '{"isReadPolicy":true,"unread_list":[null],"Other_LinkInfo":{"data":7}}');
  const { menu, other } = (await start()).getState();
  // Each value is judged by the shape of its initial one: `items` was saved as an object instead
  // of a list, `unread_list` as a list instead of an object and `data` as a number. These three
  // fall back, while `roles` and the consent beside them survive.
  expect(menu).toMatchObject({ items: [], roles: ['r1'] });
  expect(other).toMatchObject({ isReadPolicy: true, unread_list: { 0: [], 3: [] }, Other_LinkInfo: { data: {} } });
});

test("a tab takes over another tab's logout before it writes", async () => {
  const one = await start();
  const flushOne = mockGoToBackground;
  one.dispatch(inUse);
  await flushOne();
  // Lets the flush that the login itself has set off finish too, so that the login is announced
  // before the other tab reads the mark.
  await new Promise((resolve) => setTimeout(resolve));
  const other = await start();
  other.dispatch({ type: 'LOGGED_OUT' });
  await mockGoToBackground();

  // Gives the first tab a flush of its own after the logout elsewhere. Its mark is now outdated,
  // so it loads the saved state before it compares or writes any slice.
  one.dispatch({ type: 'PIP', data: { enabled: true } });
  await flushOne();
  expect(one.getState().user.isLoggedIn).toBe(false);
  expect(JSON.parse(mockSaved.get('state.user')!).isLoggedIn).toBe(false);
});

describe('two tabs with one login', () => {
  // Reads through a further store, so the result is what the next start would find and not what
  // either tab holds in memory. Drafts appear as id plus content: `b!` is draft `b` with the text
  // `!`.
  const kept = async () => {
    const { dr, zixun, file, im } = (await start()).getState();
    return {
      drafts: dr.draft_list.map((draft) => draft.UserLogID + (draft.LogContent ?? '')),
      liked: zixun.Zixun_LikeList.data_list,
      files: file.file_loaded_list?.map((entry) => entry.file_url),
      messages: im.AllSessionMessages.data_list.flatMap((chat) => chat.data_list.map((message) => message.ID)),
    };
  };
  /** Each tab has its own store, and is flushed by its own function. */
  const open = async () => {
    const store = await start();
    const flush = mockGoToBackground;
    return async (...actions: Action[]) => {
      store.dispatch(actions);
      await flush();
    };
  };
  const draft = (UserLogID: string, LogContent?: string) => ({
    type: 'SAVED_DRAFT',
    data: { data: { UserLogID, LogContent } },
  });
  const withdraw = (UserLogID: string) => ({ type: 'DELETED_DRAFT', data: { data: { UserLogID } } });
  // Replaces the whole list, unlike a draft, which is added by itself. An id that is left out is
  // no longer liked.
  const like = (...data_list: string[]) => ({ type: 'ZIXUN_LIKELIST', data_list });
  const downloaded = (file_url: string) => ({ type: 'SET_FILE_LOADED', data: { data_list: [{ file_url }] } });
  const message = (ID: string) => ({
    type: 'LOADED_USER_HISTORY_MESSAGES',
    data: { SessionID: 's1', data_list: [{ ID, SessionID: 's1' }] },
  });

  beforeEach(async () => {
    const first = await open();
    await first(logIn, draft('old'), like('old'), downloaded('old'), message('old'));
  });

  test('neither overwrites what only the other has, nor brings back what it deleted', async () => {
    const [one, other] = [await open(), await open()];
    await one(draft('a'), like('old', 'a'), downloaded('a'), message('a'));
    await other(draft('b'), like('old', 'b'), downloaded('b'), message('b'));
    expect(await kept()).toEqual({
      drafts: ['old', 'a', 'b'],
      liked: ['old', 'a', 'b'],
      files: ['b', 'a', 'old'],
      messages: ['old', 'a', 'b'],
    });

    // This tab last saved `old` and `a` and doesn't know of `b`. Its empty list therefore means
    // that those two are gone, and the vault goes from `old, a, b` to `b`.
    await one(withdraw('old'), withdraw('a'), like());
    // The other tab still holds `old`, but held it at its last save too, so it isn't an addition
    // and stays deleted. Of `old, b, c` only `c` is new to the vault, which ends as `b, c`.
    await other(draft('b', '!'), { type: 'DR_LIST', data_list: [] }, like('old', 'b', 'c'));
    expect(await kept()).toMatchObject({ drafts: ['b!'], liked: ['b', 'c'] });
  });

  test('messages that one tab knows to be missing are still missing after the other has saved', async () => {
    const page = (before: number, ...versions: number[]) => ({
      type: 'LOADED_USER_HISTORY_MESSAGES',
      data: { SessionID: 's2', before, data_list: versions.map((at) => ({ ID: `v${at}`, DataVersionNo: at })) },
    });
    await (await open())(page(0, 2, 1));
    const [one, other] = [await open(), await open()];
    await one(page(0, 9, 8));
    await other({ type: 'USER_MESSAGE_BATCH_READ', data: { SessionID: 's2', MessageIDs: ['v1'] } });
    const gaps = async () => (await start()).getState().im.AllSessionMessages.data_list.at(-1)?.gaps;
    // After versions 1, 2, 8 and 9 the messages 3 to 7 are missing, hence the 8; the 1 is the
    // oldest version loaded. The second tab has never seen 8 or 9, and its save must not lose that
    // gap.
    expect(await gaps()).toEqual([1, 8]);
    await one(page(8, 7, 6, 5, 4, 3, 2));
    await other(page(0, 10, 9));
    // The page before 8 brings 7 to 2 and closes that gap. The second tab then loads 10 and 9
    // while it knows nothing between 2 and 9, so its own gap at 9 is added.
    expect(await gaps()).toEqual([1, 9]);
  });

  test('a logout clears the drafts of both, a switch of organisation those of neither', async () => {
    const [one, other] = [await open(), await open()];
    await other(draft('b'));
    await one({ ...logIn, data: { ...logIn.data, userInfo: { ...profile('o1', 'o2'), organization_id: 'o2' } } });
    // At a switch, the last saved drafts and files stay known, so the write is merged with the
    // vault and `b` from the other tab survives. At the logout below nothing stays known, so the
    // slices are overwritten without a merge and `b` goes as well.
    expect(await kept()).toMatchObject({ drafts: ['old', 'b'], files: ['old'], messages: [] });
    await one({ type: 'LOGGED_OUT' });
    expect(await kept()).toMatchObject({ drafts: [], files: undefined });
  });
});

describe('after a year without a logout', () => {
  const messages = (chat: number, count: number) =>
    Array.from({ length: count }, (_, at) => ({
      ID: `${chat}/${at + 1}`,
      SessionID: `s${chat}`,
      SenderStatus: 1,
      SendDateOrder: 1000 * chat + at,
      DataVersionNo: at + 1,
    }));
  const groups = Array.from({ length: 30 }, (_, chat) => ({ SessionID: `s${chat}`, data_list: messages(chat, 100) }));
  const recalled = { ID: 'recalled', SessionID: 's0', SenderStatus: 0, SendDateOrder: 100, DataVersionNo: 101 };
  const failed = { ID: 'failed', SessionID: 's0', SenderStatus: 1, SendDateOrder: 0, unsent: true };
  const interrupted = { ID: 'interrupted', SessionID: 's29', SenderStatus: 1, SendDateOrder: 0, sendingRun: 'r1' };
  const lesson = (at: number, lastViewTime?: number) => ({
    schedule_info: { teach_schedule_id: `l${at}`, lastViewTime },
    student_teach_records: [],
  });
  const saved = (name: string) => JSON.parse(mockSaved.get(`state.${name}`)!);
  const lessonsOf = ({ teach }: RootState) =>
    teach.teacherTeachRecordDetails.data_list.map(({ schedule_info }) => schedule_info);

  beforeEach(() => {
    // Copies the lists, because the pushes below would otherwise pile up in `groups` from test to
    // test.
    const data_list = groups.map((group) => ({ ...group, data_list: [...group.data_list] }));
    data_list[0]!.data_list.push(failed as never, recalled);
    data_list[29]!.data_list.push(interrupted as never);
    mockSaved.set('state.im', JSON.stringify({ AllSessionMessages: { data_list, data_version: 1 } }));
    // Lessons with an odd number have been viewed, at a time equal to their number; the others
    // have no time.
    const lessons = Array.from({ length: 50 }, (_, at) => lesson(at, at % 2 ? at : undefined));
    mockSaved.set('state.teach', JSON.stringify({ teacherTeachRecordDetails: { data_list: lessons } }));
  });

  test('the latest messages and lessons are left, and all that only this device knows', async () => {
    const store = await start();
    await mockGoToBackground();
    const { im, teach } = store.getState();
    expect(saved('im').AllSessionMessages).toEqual(im.AllSessionMessages);
    expect(saved('teach')).toEqual(JSON.parse(JSON.stringify(teach)));

    const held = im.AllSessionMessages.data_list;
    // The 20 latest chats, 10 to 29, keep 20 messages each and the ten older ones keep their last.
    // Chat 0 has 3 because the failed and the recalled message stay beside `0/100`; chat 29 has 21
    // because of the interrupted one.
    expect(held.map(({ data_list }) => data_list.length)).toEqual([3, ...Array(9).fill(1), ...Array(19).fill(20), 21]);
    expect(held[0]!.data_list).toEqual([...messages(0, 100).slice(99), failed, recalled]);
    expect(held[0]!.gaps).toEqual([100]);
    expect(held.at(-1)!.data_list).toContainEqual(interrupted);

    expect(lessonsOf(store.getState()).map((info) => info.teach_schedule_id)).toEqual(
      [40, 41, 42, 43, 44, 45, 46, 47, 48, 49].map((at) => `l${at}`),
    );
    store.dispatch({ type: 'LOADED_TEACHER_TEACHOVERVIEW', data: lesson(7) });
    // Lesson 7 was dropped, and the response carries no view time. That the 7 is back shows that
    // view times outlive the lessons they belong to.
    expect(lessonsOf(store.getState()).at(-1)).toMatchObject({ teach_schedule_id: 'l7', lastViewTime: 7 });

    mockWrites.length = 0;
    await start();
    await mockGoToBackground();
    // Shortening what is already short must return the same object. A fresh copy would count as a
    // change and be written at every start.
    expect(mockWrites).toEqual([]);
  });

  test('what leaves the saved state stays on open screens', async () => {
    const store = await start();
    const data_list = messages(40, 300);
    store.dispatch({ type: 'LOADED_USER_HISTORY_MESSAGES', data: { SessionID: 's40', data_list } });
    for (let at = 100; at < 120; at++) store.dispatch({ type: 'LOADED_TEACHER_TEACHOVERVIEW', data: lesson(at) });
    await mockGoToBackground();
    expect(store.getState().im.AllSessionMessages.data_list.at(-1)?.data_list).toHaveLength(300);
    // The 10 lessons left by the start plus the 20 loaded since. Saving shortens only the text
    // that goes to the vault, not the state that screens are showing.
    expect(lessonsOf(store.getState())).toHaveLength(30);
    expect(saved('im').AllSessionMessages.data_list.at(-1).data_list).toHaveLength(20);
    expect(saved('teach').teacherTeachRecordDetails.data_list).toHaveLength(10);
  });

  test('notices are loaded at each start, so that only whether some wait for approval is saved', async () => {
    const store = await start();
    const data_list = Array.from({ length: 600 }, (_, at) => ({ NoticeID: `n${at}` }));
    store.dispatch({ type: 'MY_NOTICEINFO', data: { data_list, needAudit: true } });
    await mockGoToBackground();
    expect(store.getState().notice.My_NoticeInfo.data_list).toHaveLength(600);
    expect(saved('notice').My_NoticeInfo).toMatchObject({ data_list: [], needAudit: true });
  });

  test('a second tab neither brings old messages back nor loses unsent ones', async () => {
    const open = async () => {
      const store = await start();
      const flush = mockGoToBackground;
      // Writes the state shortened at the start, so that the second tab opens on the short
      // version.
      await flush();
      return async (...actions: Action[]) => {
        store.dispatch(actions);
        await flush();
      };
    };
    const [one, other] = [await open(), await open()];
    const arrived = (ID: string, more: object) => ({
      type: 'LOADED_USER_HISTORY_MESSAGES',
      data: {
        SessionID: 's20',
        data_list: [{ ID, SessionID: 's20', SenderStatus: 1, SendDateOrder: 99_999, ...more }],
      },
    });
    await one(arrived('mine', { unsent: true }));
    for (let at = 101; at < 120; at++) await other(arrived(`20/${at}`, { DataVersionNo: at }));
    // This tab still holds 81 to 100 and has missed 101 to 119. Merged with the vault and cut to
    // 20, versions 101 to 120 remain, with `mine` on top because it is unsent, and the gap moves
    // to 101.
    await one(arrived('20/120', { DataVersionNo: 120 }));
    const { data_list, gaps } = saved('im').AllSessionMessages.data_list.find(
      ({ SessionID }: { SessionID: string }) => SessionID === 's20',
    );
    expect(data_list.map(({ ID }: { ID: string }) => ID).sort()).toEqual(
      [...Array.from({ length: 20 }, (_, at) => `20/${at + 101}`), 'mine'].sort(),
    );
    expect(gaps).toEqual([101]);
  });
});

test('a logout counts even if the tab was closed before it was saved', async () => {
  const store = await start();
  store.dispatch(inUse);
  await mockGoToBackground();
  mockDisk.full = true;
  // The mark is renewed during this dispatch, before any slice is written. The next start finds
  // the old login in the vault, but a mark beginning with `out`, and logs out after restoring.
  store.dispatch({ type: 'LOGGED_OUT' });
  const { user, course } = (await start()).getState();
  expect(user.isLoggedIn).toBe(false);
  expect(course.courses).toEqual([]);
});

test('a login that could not be saved does not bring back the one before it', async () => {
  const store = await start();
  const flush = mockGoToBackground;
  store.dispatch(inUse);
  await flush();
  mockDisk.full = true;
  store.dispatch({ type: 'LOGGED_OUT' });
  store.dispatch({ ...logIn, data: { ...logIn.data, id: 'u2' } });
  await flush();
  await new Promise((resolve) => setTimeout(resolve));
  // The new login isn't announced while its `user` slice is unsaved, so the mark still says `out`.
  // A start at this point finds `u1` in the vault and must not revive that login.
  expect((await start()).getState().user.isLoggedIn).toBe(false);

  mockDisk.full = false;
  await flush();
  expect((await start()).getState().user).toMatchObject({ isLoggedIn: true, id: 'u2' });
});

test('a logout also clears what another tab saved during that login', async () => {
  const store = await start();
  store.dispatch(logIn);
  await mockGoToBackground();
  mockSaved.set('state.course', '{"courses":[{"courseId":"c1"}]}');
  // The courses never changed in this tab, so a comparison alone would skip them. A logout forgets
  // what was saved and thereby has every slice written.
  store.dispatch({ type: 'LOGGED_OUT' });
  await mockGoToBackground();
  expect((await start()).getState().course.courses).toEqual([]);
});

test("a consent that could not be saved survives loading another tab's state", async () => {
  mockDisk.full = true;
  const store = await start();
  store.dispatch({ type: 'OTHER_READ_POLICY' });
  // A foreign mark makes the next flush load the vault, which holds no consent. The one in memory
  // has to be carried over before the loaded state replaces it.
  mockMark.value = 'out elsewhere';
  await mockGoToBackground();
  expect(store.getState().other.isReadPolicy).toBe(true);
});

test('another organisation starts without the menus and badges of the one before', () => {
  const menus = { type: 'GET_ALL_MENU', data: { menus: [{ key: 'k', name: '教务' }] } };
  const before = [...inUse, menus].reduce(rootReducer, undefined) as RootState;
  // Logging in again to the same organisation keeps the very same menu object; the reset depends
  // on the organisation, not on the login action.
  expect(rootReducer(before, logIn).menu).toBe(before.menu);
  const userInfo = { ...profile('o1', 'o2'), organization_id: 'o2' };
  expect(rootReducer(before, { ...logIn, data: { ...logIn.data, userInfo } })).toMatchObject({
    menu: { items: [] },
    other: { isReadPolicy: true, unread_list: { 3: [] } },
  });
});

test('a forced password change sends its own token, which is dropped at a login, a logout and a restart', async () => {
  const store = await start();
  setStoreInstance(store);
  const hold = { type: 'LOGIN_CHECK', data: { userInfo: { token: 'held', organization_id: 'o9' } } };
  // A registration leaves a profile behind without logging in.
  const registered = { ...logIn.data, userInfo: { ...profile('o1'), token: 'stored' }, password: '502731' };
  store.dispatch([{ type: 'LOGGED_IN', data: registered }, hold]);
  // The held token goes out with its own organisation, `o9`, and takes precedence over `stored`
  // from the profile.
  expect(getToken()).toBe('held,o9');
  await mockGoToBackground();
  expect((await start()).getState().user.loginToken).toBeNull();
  for (const action of [logIn, { type: 'LOGGED_OUT' }]) {
    expect(rootReducer(store.getState(), action).user.loginToken).toBeNull();
  }
});
