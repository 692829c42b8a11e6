import type { Action } from './dispatch';
import { im } from './im';

const after = (...actions: Action[]) =>
  actions.reduce((state, action) => im(state, action), im(undefined, { type: '' }));
const message = (ID: string, Body = 'local', SessionID = 's1') => ({ ID, SessionID, Body });
const history = (...data_list: object[]) => ({
  type: 'LOADED_USER_HISTORY_MESSAGES',
  data: { SessionID: 's1', data_list },
});
const polled = (data_version: number, ...data_list: object[]) => ({
  type: 'LOADED_USER_NEW_MESSAGES',
  data: { data_version, data_list },
});
const sent = (messageInfo: object) => ({ type: 'USER_MESSAGE_SEND', data: { messageInfo } });
const held = (state: ReturnType<typeof after>) =>
  state.AllSessionMessages.data_list.map(
    (group) =>
      `${group.SessionID}: ${group.data_list.map((one) => `${one.ID} ${one.Body}${one.unsent ? ' unsent' : ''}`)}`,
  );

test.each([
  [
    'a further page replaces and appends',
    [history(message('a'), message('b')), history(message('a', 'new'), message('c'))],
    ['s1: a new,b local,c local'],
  ],
  [
    'a poll reaches every session',
    [history(message('a')), polled(2, message('x', 'hi', 's2'), message('b'))],
    ['s1: a local,b local', 's2: x hi'],
  ],
  [
    "the server's copy of a message on the screen changes nothing",
    [history(), sent(message('a')), sent(message('a', 'copy'))],
    ['s1: a local'],
  ],
  [
    'a poll replaces a message sent from here',
    [history(), sent(message('a')), polled(2, message('a', 'copy'))],
    ['s1: a copy'],
  ],
  ['a message of an unknown session waits for the next poll', [sent(message('a'))], []],
])('%s', (_what, actions, expected) => {
  expect(held(after(...actions))).toEqual(expected);
});

test('a message that could not be sent is marked until it was sent after all', () => {
  const failed = after(history(), sent(message('a')), {
    type: 'USER_MESSAGE_ANSWERED',
    data: { SessionID: 's1', ID: 'a', unsent: true },
  });
  expect(held(failed)).toEqual(['s1: a local unsent']);
  expect(held(im(failed, sent(message('a', 'copy'))))).toEqual(['s1: a copy']);
});

test('a send starts the polls over, and a poll that brings nothing changes nothing', () => {
  const state = after(history(), polled(7, message('a')));
  expect(state.LastedGetNewMessage.data_version).toBe(7);
  expect(im(state, polled(7))).toBe(state);
  expect(im(state, sent(message('b'))).LastedGetNewMessage.data_version).toBeUndefined();
});

test('a late poll brings its messages, but neither an old cursor nor old copies', () => {
  const poll = (asked: number, data_version: number, ...data_list: object[]) => ({
    type: 'LOADED_USER_NEW_MESSAGES',
    data: { asked, data_version, data_list },
  });
  const row = (ID: string, DataVersionNo: number, more = {}) => ({ ID, SessionID: 's1', DataVersionNo, ...more });
  const ahead = after(
    poll(0, 7, row('a', 7)),
    { type: 'USER_MESSAGE_BATCH_READ', data: { MessageIDs: ['a'], SessionID: 's1' } },
    poll(7, 9, row('b', 9, { SenderStatus: 0 })),
  );
  const late = im(ahead, poll(0, 8, row('a', 7, { ReceiverStatus: 1 }), row('b', 8, { SenderStatus: 1 }), row('c', 6)));
  expect(late.LastedGetNewMessage.data_version).toBe(9);
  expect(late.AllSessionMessages.data_list[0].data_list).toMatchObject([
    { ID: 'a', ReceiverStatus: 2 },
    { ID: 'b', SenderStatus: 0 },
    { ID: 'c' },
  ]);
  const sending = im(ahead, sent(message('d')));
  expect(im(sending, poll(9, 10)).LastedGetNewMessage.data_version).toBeUndefined();
});
