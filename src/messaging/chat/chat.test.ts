/*
 * Checks the rules of the chat on four levels: plain functions on lists of messages, sending
 * against a fake server, polling under fake timers, and the history hook with paged replies. The
 * sending tests each log a user into a store of their own, decide how the server answers, send,
 * and then read what the store holds for session `s`. In the history tests, each reply is granted
 * or refused by hand, so the state before it can be checked as well.
 */
import { act, renderHook } from '@testing-library/react-native';
import { stage } from '@/common/testing';
import type { ChatMessage } from '@/core/store/im';
import { trimmed } from '@/core/store/trimmed';
import { fakeServer, repliesArrived } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import {
  earliestVersion,
  getCurrentAllMessages,
  heldOf,
  isUnsent,
  listedSessions,
  nextVoice,
  timeLine,
  VOICE,
  voiceLength,
} from './messages';
import { sendAgain, sendToChat } from './sending';
import { useHistory } from './useHistory';
import { useNewMessages } from './useNewMessages';

// Dialogs do nothing here, and warnings are kept out of the output.
jest.mock('@/common/dialog', () => ({ toast: jest.fn(), toastShort: jest.fn() }));
jest.spyOn(console, 'warn').mockImplementation(() => {});

/**
 * By default a voice from somebody else, neither heard nor removed, so a test names only what
 * differs. The time is in seconds.
 */
const message = (ID: string, SendDateOrder: number, more: Partial<ChatMessage> = {}): ChatMessage => ({
  ID,
  SessionID: 's',
  MessageType: VOICE,
  Body: '',
  Sender: 'other',
  SenderInfo: { uid: 'other' },
  SendDateOrder,
  SenderStatus: 1,
  ...more,
});

test('voices go on in the order of time, past own, heard and removed ones', () => {
  // Handed over out of order. Sorted by time, `own`, `heard` and `removed` lie between `ended` and
  // `next`, so all three have to be passed in one step, and `earlier` must not be returned to.
  const messages = getCurrentAllMessages([
    message('last', 6),
    message('earlier', 0),
    message('ended', 1),
    message('own', 2, { Sender: 'me' }),
    message('heard', 3, { ReceiverStatus: 2 }),
    message('removed', 4, { SenderStatus: 0 }),
    message('next', 5),
  ]);
  // Nothing follows the last voice, nor an id that isn't in the list.
  expect(['ended', 'next', 'last', 'unknown'].map((id) => nextVoice(messages, id, 'me')?.ID)).toEqual([
    'next',
    'last',
    undefined,
    undefined,
  ]);
});

test('sessions with messages come first, the others by their number', () => {
  // `s1` has the lowest number and still comes first, as only it holds messages. The other two
  // show that numbers are compared: as text, 9 would stand before 10.
  const sessions = [9, 10, 1].map((SessionOrder) => ({ SessionID: `s${SessionOrder}`, SessionType: 1, SessionOrder }));
  // `c` is the latest but removed, so it is neither the last message nor counted as unread. `b` is
  // the user's own, which leaves `a` as the only unread one.
  const held = [message('a', 5), message('b', 7, { Sender: 'me' }), message('c', 9, { SenderStatus: 0 })];
  expect(listedSessions(sessions, (id) => (id === 's1' ? held : []), 'me')).toMatchObject([
    { SessionID: 's1', LastMessage: { ID: 'b' }, unreadCount: 1 },
    { SessionID: 's10' },
    { SessionID: 's9' },
  ]);
});

test('a chat of which only the recalled last message is stored shows the one that the server has before it', () => {
  const recalled = message('recalled', 9, { SenderStatus: 0 });
  const listed = (LastMessage: ChatMessage) =>
    listedSessions([{ SessionID: 's', SessionType: 1, LastMessage }], () => [recalled], 'me')[0]?.LastMessage?.ID;
  // In the second case the server still names the recalled message as the last, in a copy that
  // isn't marked as removed. The stored copy decides, and nothing is shown.
  expect([listed(message('before', 8)), listed(message('recalled', 9))]).toEqual(['before', undefined]);
});

test('earlier history goes on behind a failed message and behind removed ones', () => {
  const failed = message('failed', 1, { unsent: true });
  const removed = message('removed', 2, { SenderStatus: 0, DataVersionNo: 4 });
  // The failed message is the oldest but has no version to go on from. The removed one has, and
  // its 4 is lower than 9.
  expect(earliestVersion([message('a', 3, { DataVersionNo: 9 }), removed, failed])).toBe(4);
  // With no version at all the result is 0, which asks for the newest page.
  expect(earliestVersion([failed])).toBe(0);
});

/**
 * Built in local time, in which the line is written, too. Months count from 0, so this is 5
 * January.
 */
const morning = new Date(2026, 0, 5, 9, 5, 7).getTime() / 1000;
// A gap of 2 seconds gives no line and one of 3 only the time. 36,000 seconds are ten hours, so
// the message above is from 23:05:07 on the day before, and the date is needed again.
test.each([
  [undefined, '2026-01-05 09:05:07'],
  [2, ''],
  [3, '09:05:07'],
  [36_000, '2026-01-05 09:05:07'],
])('%s seconds after the message above, the line reads %j', (gap, line) => {
  expect(timeLine(message('a', morning), gap ? message('b', morning - gap) : undefined)).toBe(line);
});

test('the length of a voice', () => {
  // From 60 seconds on there are minutes, and the seconds get two digits: 75 is 1 minute and 15
  // seconds. Below that, nothing is padded.
  expect([0, 5, 60, 75].map(voiceLength)).toEqual(["0''", "5''", "1'00''", "1'15''"]);
});

test('a message shows before the history and the reply are there, and is marked when it fails', async () => {
  const store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'me', userInfo: { uid: 'me' } } });
  const server = fakeServer();
  server.answers({ result: false, message: '已被禁言' });
  const voice = { MessageType: VOICE, Body: 'https://files.example/a.aac', BodyLength: 4, BizUrl: '/a.aac' };
  // Not awaited yet: the message must be in the store as soon as the call returns, before any
  // reply.
  const sending = sendToChat({ SessionID: 's', SessionType: 3 }, voice);
  const [shown] = getCurrentAllMessages(heldOf(store.getState().im, 's'));
  expect(shown.Body).toBe(voice.Body);
  await sending;
  // The server gets `BizUrl` as the body, while the message shown keeps the full address to play
  // from.
  expect(server.sent[0].body).toEqual({
    messageID: shown.ID,
    sessionID: 's',
    sessionType: 3,
    body: '/a.aac',
    file_url: '',
    duration: 4,
    messageType: 2,
  });
  // The refused message stays with its id and content. `toEqual` treats an undefined `sendingRun`
  // like a missing one.
  expect(heldOf(store.getState().im, 's')).toEqual([{ ...shown, sendingRun: undefined, unsent: true }]);
});

test('a message counts as sent only once the server has answered, also when the app ends before', async () => {
  const store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'me', userInfo: { uid: 'me' } } });
  const server = fakeServer();
  // Passes the store through JSON, as saving would, and asks two copies of `isUnsent`: the one in
  // use stands for the running app, the one loaded in isolation for an app that has just started
  // and remembers no sending.
  const afterRestart = () => {
    const saved = heldOf(JSON.parse(JSON.stringify(store.getState().im)), 's').at(-1)!;
    let restarted = isUnsent;
    jest.isolateModules(() => {
      restarted = require('./messages').isUnsent;
    });
    return [isUnsent(saved), restarted(saved)];
  };
  server.answers({ result: true, data: {} });
  await sendToChat({ SessionID: 's', SessionType: 3 }, { MessageType: 1, Body: '在吗' });
  expect(afterRestart()).toEqual([false, false]);
  server.neverAnswers();
  // Not awaited, since this promise never settles.
  void sendToChat({ SessionID: 's', SessionType: 3 }, { MessageType: 1, Body: '在吗' });
  // The running app still waits for the reply, so the message hasn't failed there. After a restart
  // nobody waits any more, and it counts as unsent.
  expect(afterRestart()).toEqual([false, true]);
});

test('with a slow clock, too, a failed message stands below those that came before', async () => {
  const store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'me', userInfo: { uid: 'me' } } });
  // Stamped ten minutes ahead of this device, so by local time alone the message sent next would
  // count as older.
  const data_list = [message('latest', Date.now() / 1000 + 600, { DataVersionNo: 8 })];
  store.dispatch({ type: 'LOADED_USER_NEW_MESSAGES', data: { data_list, data_version: 8 } });
  fakeServer().answers({ result: false, message: '网关超时' });
  await sendToChat({ SessionID: 's', SessionType: 3 }, { MessageType: 1, Body: '在吗' });
  expect(getCurrentAllMessages(heldOf(store.getState().im, 's'))[0]).toMatchObject({ Body: '在吗', unsent: true });
});

test('a message that has come back with the news has not failed, whatever became of its reply', async () => {
  const store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'me', userInfo: { uid: 'me' } } });
  fakeServer().answers({ result: false, message: '网关超时' });
  const sending = sendToChat({ SessionID: 's', SessionType: 3 }, { MessageType: 1, Body: '在吗' });
  // The same message as the server would return it, now with a version. It reaches the store
  // before the refusal is handled, which then must not mark it as unsent.
  const data_list = [{ ...heldOf(store.getState().im, 's')[0], DataVersionNo: 8 }];
  store.dispatch({ type: 'LOADED_USER_NEW_MESSAGES', data: { data_list, data_version: 8 } });
  await sending;
  expect(heldOf(store.getState().im, 's')).toEqual(data_list);
});

test('news is asked for every three seconds, also while a poll hangs, but less often while several do', async () => {
  jest.useFakeTimers();
  memoryStore();
  const server = fakeServer();
  // Lets the time pass and returns the version that each request made meanwhile asked from.
  const during = async (ms: number) => {
    const before = server.sent.length;
    await jest.advanceTimersByTimeAsync(ms);
    return server.sent.slice(before).map(({ body }) => body.dataVersionNo);
  };
  server.answers({ result: true, data: { data_list: [], data_version: 7 } });
  const { unmount } = await renderHook(() => useNewMessages(() => {}));
  // The steps are shifted by one millisecond: after 2999 + 3000 = 5999 ms, the poll at 3 seconds
  // has been made and the one at 6 seconds is still to come. Each further step of 3000 ms then
  // contains exactly one.
  expect(await during(2999)).toEqual([]);
  expect(await during(3000)).toEqual([0]);
  server.neverAnswers();
  expect(await during(3000)).toEqual([7]);
  expect(await during(3000)).toEqual([7]);
  // At one every three seconds there would be 17 requests in this time; while earlier ones hang,
  // there are two.
  expect(await during(50_000)).toHaveLength(2);
  await unmount();
  expect(await during(90_000)).toEqual([]);
  // Fake timers would stay on for the tests that follow.
  jest.useRealTimers();
});

test('a failed voice is sent again without another upload, and only once', async () => {
  const store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'me', userInfo: { uid: 'me' } } });
  const server = fakeServer();
  const session = { SessionID: 's', SessionType: 3 };
  server.isDown();
  await sendToChat(session, {
    MessageType: VOICE,
    Body: 'https://files.example/a.aac',
    BodyLength: 4,
    BizUrl: '/a.aac',
  });
  const held = () => heldOf(store.getState().im, 's');
  const [{ ID }] = held();
  server.answers({ result: true, data: {} });
  sendAgain(session, ID);
  // The second call comes while the first is under way and must send nothing.
  sendAgain(session, ID);
  expect(held()).toMatchObject([{ ID, Body: 'https://files.example/a.aac' }]);
  expect(isUnsent(held()[0])).toBe(false);
  await repliesArrived();
  // One request is the failed attempt, the other the only one made by the two retries.
  expect(server.sent).toHaveLength(2);
  expect(server.sent[1]).toEqual(server.sent[0]);
  expect(isUnsent(held()[0])).toBe(false);
});

describe('a chat after some days away', () => {
  // Newest first. Id, time and version of a message are the same number, so the expected lists can
  // be read as ranges.
  const all = Array.from({ length: 200 }, (_, at) => message(`${200 - at}`, 200 - at, { DataVersionNo: 200 - at }));
  // Both ends are included: `ids(3, 1)` gives 3, 2, 1.
  const ids = (from: number, to: number) => Array.from({ length: from - to + 1 }, (_, at) => `${from - at}`);
  const shown = (chat: { result: { current: ReturnType<typeof useHistory> } }) =>
    chat.result.current.pagination.map(({ ID }) => ID);

  /** The chat holds its first 50 messages. `answer` responds to the latest request as the server would. */
  async function open(served = (page: ChatMessage[]) => page, isAtNewest = () => true) {
    const server = stage();
    // `all.slice(150)` is 50 down to 1. The first page from the server ends at 181, so 180 to 51
    // are missing in between.
    server.store.dispatch({
      type: 'LOADED_USER_HISTORY_MESSAGES',
      data: { SessionID: 's', data_list: all.slice(150), before: 0 },
    });
    const chat = await renderHook(() => useHistory('s', isAtNewest), { wrapper: server.wrapper });
    const answer = () => {
      // Version 0 asks for the newest page, any other for the 20 messages before it, without that
      // one itself.
      const { dataVersionNo } = server.sent.at(-1)!.body;
      const earlier = all.filter((one) => !dataVersionNo || one.DataVersionNo! < dataVersionNo);
      return server.grant(server.sent.length - 1, { data_list: served(earlier.slice(0, 20)) });
    };
    return { ...server, chat, answer };
  }

  test.each([
    ['newest first', (page: ChatMessage[]) => page],
    ['oldest first and partly twice', (page: ChatMessage[]) => [...page.toReversed(), ...page.slice(0, 3)]],
  ])('opens with one page; each tap brings the one before, none left out or twice (%s)', async (_order, served) => {
    const { chat, answer, sent } = await open(served);
    await answer();
    expect(sent).toHaveLength(1);
    expect(shown(chat)).toEqual(ids(200, 181));
    // Page 2 ends at 201 - 40 = 161 and page 10 at 1.
    for (let pages = 2; pages <= 10; pages++) {
      const requests = sent.length;
      await act(async () => void chat.result.current.loadEarlier());
      // A page that is already stored appears without a request, and then there is nothing to
      // answer.
      if (sent.length > requests) await answer();
      expect(shown(chat)).toEqual(ids(200, 201 - 20 * pages));
    }
    // The request before 61 brings 60 to 41 and so reaches the stored 50. Pages 9 and 10 come from
    // the store, which makes eight requests for ten pages.
    expect(sent.map(({ body }) => body.dataVersionNo)).toEqual([0, 181, 161, 141, 121, 101, 81, 61]);
  });

  test('without a connection, what is stored beyond the gap can be read, and the gap be filled later', async () => {
    const { chat, answer, sent, refuse } = await open();
    await answer();
    await act(async () => void chat.result.current.loadEarlier());
    await refuse(1, '网络请求失败');
    // After the refusal, the list goes on with the next 20 stored messages, on the far side of the
    // gap.
    expect(shown(chat)).toEqual([...ids(200, 181), ...ids(50, 31)]);
    // The key is the first message behind the gap, the value the version before which loading has
    // to go on.
    expect([...chat.result.current.missing]).toEqual([['50', 181]]);
    await act(async () => void chat.result.current.loadEarlier('50'));
    await answer();
    expect(sent).toHaveLength(3);
    // The page fills 180 to 161, but 160 to 51 are still missing, so the stored messages behind
    // them are no longer shown.
    expect(shown(chat)).toEqual(ids(200, 161));
  });

  test('messages that are no longer saved come back page by page, and an old unsent one has stayed', async () => {
    const { chat, answer, sent, store } = await open();
    const unsent = message('unsent', 3, { unsent: true });
    await act(async () => {
      store.dispatch({ type: 'LOADED_USER_HISTORY_MESSAGES', data: { SessionID: 's', data_list: [...all, unsent] } });
      store.dispatch({ type: 'STORE_RESTORED', data: { im: trimmed('im', store.getState().im) } });
    });
    // Of 201 messages 21 are left, the unsent one among them despite its early time. It has to
    // survive, as the server couldn't return it.
    expect(heldOf(store.getState().im, 's')).toHaveLength(21);
    await answer();
    while (chat.result.current.hasEarlier) {
      const requests = sent.length;
      await act(async () => void chat.result.current.loadEarlier());
      if (sent.length > requests) await answer();
    }
    // The unsent message and `3` have the same time, and the unsent one counts as the newer.
    expect(shown(chat)).toEqual([...ids(200, 4), 'unsent', '3', '2', '1']);
  });

  test('a chat of which only the last message was saved leads to the others, also if its first page fails', async () => {
    const { store, sent, grant, refuse, wrapper } = stage();
    const data = { SessionID: 's', data_list: [all[0]], before: 0 };
    store.dispatch({ type: 'LOADED_USER_HISTORY_MESSAGES', data });
    const chat = await renderHook(() => useHistory('s'), { wrapper });
    // Whether earlier messages are offered, and whether they are being loaded.
    const offers = () => [chat.result.current.hasEarlier, chat.result.current.isLoadingEarlier];
    expect(offers()).toEqual([true, true]);
    await refuse(0, '网络请求失败');
    expect(offers()).toEqual([true, false]);
    await act(async () => void chat.result.current.loadEarlier());
    // Goes on from the one stored message; a request from 0 would only repeat the failed first
    // page.
    expect(sent[1].body.dataVersionNo).toBe(200);
    await grant(1, { data_list: all.slice(1, 21) });
    expect(shown(chat)).toEqual(ids(200, 180));
  });

  test('a gap between messages of the same second is filled, too', async () => {
    const { store, sent, grant, wrapper } = stage();
    // Every message has the time 7, so only the versions can show order and gaps.
    const page = (newest: number) =>
      ids(newest, newest - 19).map((ID) => message(ID, 7, { DataVersionNo: Number(ID) }));
    // Stores 20 to 1 and 60 to 41, which leaves 40 to 21 missing.
    for (const newest of [20, 60]) {
      const data = { SessionID: 's', data_list: page(newest), before: 0 };
      store.dispatch({ type: 'LOADED_USER_HISTORY_MESSAGES', data });
    }
    const chat = await renderHook(() => useHistory('s'), { wrapper });
    await grant(0, { data_list: page(60) });
    await act(async () => void chat.result.current.loadEarlier('20'));
    // The version of the oldest message above the gap, not that of `20` behind it.
    expect(sent[1].body.dataVersionNo).toBe(41);
    await grant(1, { data_list: page(40) });
    expect(shown(chat)).toEqual(ids(60, 21));
  });

  test('when the oldest of some messages from one second is recalled, the others stay', async () => {
    const { store, grant, wrapper } = stage();
    const data_list = ['3', '2', '1'].map((ID) => message(ID, 7, { DataVersionNo: Number(ID) }));
    const chat = await renderHook(() => useHistory('s'), { wrapper });
    await grant(0, { data_list });
    // This is message `1`, the oldest one shown and so the end of the list. The end has to move to
    // `2` without the others of that second being lost.
    const recalled = { ...data_list[2], SenderStatus: 0 };
    await act(async () => {
      store.dispatch({ type: 'LOADED_USER_NEW_MESSAGES', data: { data_list: [recalled], data_version: 4 } });
    });
    expect(shown(chat)).toEqual(['3', '2']);
  });

  test('somebody who is reading older messages keeps them when the newest arrive', async () => {
    // The user isn't at the newest message, so the stored 50 to 31 stay when the first page
    // arrives, whereas in the tests above only that page remains.
    const { chat, answer } = await open(undefined, () => false);
    await answer();
    expect(shown(chat)).toEqual([...ids(200, 181), ...ids(50, 31)]);
  });
});
