import { fakeServer, repliesArrived } from './testing/fakeServer';
import { memoryStore } from './testing/memoryStore';
import { markRead, refreshHomeMessage, refreshUnreadMail } from './unread';

jest.mock('./media', () => ({ setJpushBadge: jest.fn() }));

function loggedIn() {
  const store = memoryStore();
  const logIn = (uid: string) =>
    store.dispatch({ type: 'LOGGED_IN', data: { id: uid, userInfo: { uid, token: uid } } });
  logIn('first');
  return { store, logIn, server: fakeServer() };
}

test('a late reply does not fill the store of the next user', async () => {
  const { store, logIn, server } = loggedIn();
  server.answers({ result: true, data: { info1: { Title: '调薪' }, data_list_total: 2 } });
  refreshHomeMessage();
  refreshUnreadMail();
  logIn('second');
  await repliesArrived();
  expect(store.getState().notice.homeMessage).toEqual({});
  expect(store.getState().other.isHaveUnReadEmail).toBeFalsy();

  await Promise.all([refreshHomeMessage(), refreshUnreadMail()]);
  expect(store.getState().notice.homeMessage.messageTitle).toBe('调薪');
  expect(store.getState().other.isHaveUnReadEmail).toBe(true);
});

test('a known message is marked by its own id, another by what it is about; the counts follow a success', async () => {
  jest.useFakeTimers();
  const { store, server } = loggedIn();
  store.dispatch({ type: 'UNREAD_MSG_LIST', data: { type: 1, data_list: [{ SourceID: 'a', VarnoMessageID: 'm' }] } });
  server.answers({ result: false });
  await markRead(1, 'b');
  server.answers({ result: true, data: {} });
  await markRead(1, 'a');
  await jest.advanceTimersByTimeAsync(500);
  expect(server.sent.map(({ body }) => body)).toEqual([
    { msgType: 1, msgIds: '', sourceIds: 'b' },
    { msgType: 1, msgIds: 'm', sourceIds: '' },
    {},
  ]);
  expect(store.getState().other.unread_list[1]).toEqual([]);
  jest.useRealTimers();
});
