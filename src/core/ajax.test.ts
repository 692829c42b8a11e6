/*
 * Checks what the request layer turns each server outcome into: a reply to show, a logout, a usage
 * event or a callback. Requests run through the real code in `./ajax`, while a fake server
 * supplies the answers and records what was sent. The store is a stub whose state is read from
 * `user` and `isReadPolicy` on each `getState` call, so a test can change the login while a
 * request is under way. Those two start afresh before each test, but the fake server's record is
 * not reset here, so tests read `server.sent` from its end or compare lengths.
 */
import { getReply, jxcGet, postJsonAsync, promisePostJson } from './ajax';
import { countly } from './analytics';
import { env } from './config';
import { setStoreInstance } from './store/instance';
import { fakeServer } from './testing/fakeServer';
import { QKI18n } from './text';

jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));
// With `getAction` returning null, no request belongs to a feature and no usage event is recorded
// unless a test overrides it.
jest.mock('./analytics', () => ({ countly: { getAction: jest.fn(() => null), recordEvent: jest.fn() } }));

const server = fakeServer();
const dispatch = jest.fn();
let user: object;
let isReadPolicy: boolean;
const logIn = (token: string) => {
  user = { isLoggedIn: true, currentOrgID: 'o1', userInfo: { uid: 'u1', token } };
};

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  dispatch.mockClear();
  logIn('t1');
  isReadPolicy = true;
  setStoreInstance({ dispatch, getState: () => ({ user, other: { isReadPolicy } }) } as never);
});

const failed = { result: false, message: QKI18n.get('NetRequestFailed'), networkRequestFailed: true };
const done = { result: true, data: { result: true } };
const refused = { result: false, message: '名称已存在' };

// The last two columns differ only for the 404: an empty list for a query, a failure for a write.
test.each([
  ['done', 200, done, done, done],
  ['refused', 200, refused, refused, refused],
  ['a bare list', 200, [1], [1], [1]],
  ['no JSON', 200, '<html>', failed, failed],
  ['an address that is not there', 404, 'gone', { result: true, notFound: true, data: { data_list: [] } }, failed],
  ['a fault of the server', 500, 'secret', failed, failed],
])('%s: the reply to a query and to a write', async (_what, status, body, query, write) => {
  server.answers(body, status);
  expect(await postJsonAsync('a/b')).toEqual(query);
  expect(await postJsonAsync('a/b', {}, true)).toEqual(write);
  const promised = promisePostJson('a/b').then(
    () => 'resolved',
    (reply) => reply,
  );
  // A bare list has no `result`, so `promisePostJson` rejects with the list itself, while the 404
  // resolves because its reply has `result` true.
  expect(await promised).toEqual('result' in query && query.result ? 'resolved' : query);
  expect(dispatch).not.toHaveBeenCalled();
});

test('no connection, or a server that never answers, is a failure that can be shown', async () => {
  server.isDown();
  expect(await postJsonAsync('a/b')).toEqual(failed);
  jest.useFakeTimers();
  server.neverAnswers();
  // The call runs synchronously up to the fetch, so its timeout is already set on the fake clock
  // when the timers are run. Awaiting it before that would hang.
  const reply = postJsonAsync('a/b');
  jest.runAllTimers();
  jest.useRealTimers();
  expect(await reply).toEqual(failed);
});

test('a 401 logs the user out, unless they have logged in anew meanwhile', async () => {
  server.answers('', 401);
  const reply = { result: false, message: QKI18n.get('AuthFailed'), data: 401, authFailed: true };
  const late = postJsonAsync('a/b');
  // The token was read when the request was built, so the 401 arrives for `t1` while `t2` is
  // current and must not dispatch. The next request is sent with `t2` and does.
  logIn('t2');
  expect(await late).toEqual(reply);
  expect(dispatch).not.toHaveBeenCalled();
  expect(await postJsonAsync('a/b')).toEqual(reply);
  expect(dispatch).toHaveBeenCalledWith({ type: 'LOGGED_OUT', data: { token: '', id: '', name: '' } });
});

test('nothing is sent before the privacy policy has been accepted', async () => {
  isReadPolicy = false;
  // A 401 is prepared so that a request slipping through would show up as a logout and a different
  // reply.
  server.answers('', 401);
  const sent = server.sent.length;
  expect(await postJsonAsync('App/ReportError', { message: 'why' })).toEqual(failed);
  expect(await getReply('a/b')).toEqual(failed);
  expect(server.sent).toHaveLength(sent);
  expect(dispatch).not.toHaveBeenCalled();
});

test('details of a failure are shown only where the settings ask for them', async () => {
  server.answers('why', 500);
  env.showDetailError = true;
  const { message } = await postJsonAsync('a/b');
  // Reset before the assertion, since `env` is shared and a failed expectation would otherwise
  // leave details switched on for later tests.
  env.showDetailError = false;
  expect(message).toBe(`${failed.message}==>why`);
});

test('a request carries the login, and counts once for its feature, also when it fails', async () => {
  // Only the first of the two requests gets a feature, hence `at(-2)` and a single event.
  // `beforeEach` does not clear `recordEvent`, so an event from an earlier test would break the
  // count.
  jest.mocked(countly.getAction).mockReturnValueOnce({ menuname: '通知' } as never);
  server.answers('', 500);
  await postJsonAsync('Notice/NoticeList', { pageIndex: 1 });
  await postJsonAsync('a/b');
  expect(server.sent.at(-2)).toMatchObject({
    address: `${env.serverURL}Notice/NoticeList`,
    method: 'POST',
    headers: { token: 't1,o1', locale: 'zh-CN' },
    body: { pageIndex: 1 },
  });
  expect(countly.recordEvent).toHaveBeenCalledTimes(1);
  expect(countly.recordEvent).toHaveBeenCalledWith(
    'ZurIzIduFeatureEvent',
    { zurizidu: 'o1@通知@2', ZurizIduTeacher: 'u1@通知@2' },
    1,
    expect.any(Number),
  );
});

test('an HTML page instead of JSON is a failure', async () => {
  server.answers('<html>', 502);
  expect(await getReply('a/b', { name: '张 三', id: null })).toEqual(failed);
  // `getReply` sends a null parameter as the text "null", whereas `jxcGet` leaves it out.
  expect(server.sent.at(-1)?.address).toBe(`${env.serverURL}a/b?name=%E5%BC%A0%20%E4%B8%89&id=null`);
});

test('inventory requests always call back, and never carry the main login', async () => {
  const heard = jest.fn();
  server.answers({ code: 0, data: 7 });
  await jxcGet('/stock', { pageNum: 1, pageSize: 20, keyword: null }, heard);
  await jxcGet('/stock', {}, heard);
  expect(server.sent.slice(-2).map(({ address }) => address)).toEqual([
    `${env.jxcUrl}/stock?pageNum=1&pageSize=20`,
    `${env.jxcUrl}/stock?`,
  ]);
  expect(server.sent.at(-1)?.headers.token).toBe('');
  server.answers('<html>');
  await jxcGet('/stock', {}, heard);
  server.isDown();
  await jxcGet('/stock', {}, heard);
  const unheard = { code: -1, msg: failed.message, networkRequestFailed: true };
  // `flat` unwraps each call's single argument: two answers, then the unparsable page and the lost
  // connection, which give the same reply.
  expect(heard.mock.calls.flat()).toEqual([{ code: 0, data: 7 }, { code: 0, data: 7 }, unheard, unheard]);
});

test('the ids of the inventory login are sent as strings: phones send nothing else', async () => {
  user = { jxcUserId: 7, jxcLeagueId: 3, jxcLoginToken: 'j1' };
  server.answers({ code: 0 });
  await jxcGet('/stock', {}, jest.fn());
  expect(server.sent.at(-1)?.headers).toMatchObject({ userId: '7', leagueid: '3', token: 'j1' });
});

test('null values are removed at any depth', async () => {
  server.answers('{"result":true,"message":null,"data":{"data_list":[null,{"files":null,"count":0}]}}', 200);
  // `toStrictEqual` matters here: `toEqual` would also accept keys left behind as undefined.
  expect(await postJsonAsync('a/b')).toStrictEqual({ result: true, data: { data_list: [{ count: 0 }] } });
});

test('dates can be shown as they are, in whatever form the server sends them', async () => {
  // Months count from 0, so 2 is March. Subtracting eight hours turns a +0800 wall time into its
  // instant: 08:05:30 becomes 00:05:30 UTC.
  const sent = (...time: [number, number, number]) => `/Date(${Date.UTC(2026, 2, 9, ...time) - 8 * 3_600_000}+0800)/`;
  const utc = { teach_begin_time_GTM: sent(8, 5, 0) };
  server.answers({
    result: true,
    data: { CreatedDate: sent(8, 5, 30), Birthday: sent(0, 0, 0), EndDate: '/Date(-62135596800000)/', ...utc },
  });
  // Midnight is shortened to the date alone, `EndDate` must disappear altogether, and the `_GTM`
  // field keeps its raw form.
  expect((await postJsonAsync('a/b')).data).toStrictEqual({
    CreatedDate: '2026-03-09 08:05:30',
    Birthday: '2026-03-09',
    ...utc,
  });
});

test('an id is spelt as it came first, whatever case it comes in; what must go back exactly stays as it came', async () => {
  const [lower, upper] = ['a1b2c3d4-00ef-4a00-8000-00000000000f', 'A1B2C3D4-00EF-4A00-8000-00000000000F'];
  const exact = { token: lower, ValidID: lower, FilePath: `/${lower}.jpg`, Content: `编号${lower}` };
  // The order matters: the upper-case spelling comes first, so the second reply, all in lower
  // case, must still come out in upper case.
  for (const id of [upper, lower]) {
    server.answers({ result: true, data: { data_list: [{ id, ids: [id], joined: `${id},${lower}`, ...exact }] } });
    expect((await postJsonAsync('a/b')).data.data_list).toEqual([
      { id: upper, ids: [upper], joined: `${upper},${upper}`, ...exact },
    ]);
  }
  // Inventory replies skip `withPlainValues`, so the same id keeps its lower case there.
  const heard = jest.fn();
  server.answers({ code: 0, data: [{ id: lower }] });
  await jxcGet('/stock', {}, heard);
  expect(heard).toHaveBeenCalledWith({ code: 0, data: [{ id: lower }] });
});
