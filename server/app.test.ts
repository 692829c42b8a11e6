/** @jest-environment node */
import { createApp } from './app';
import { users } from './data/people';
import { bare, fail, open, page, refuse } from './kit';
import { tokenOf } from './kit/session';

/**
 * The first user row supplies both the token and the organisation id of every request that logs
 * in.
 */
const me = users.rows[0];
/**
 * Each operation gives one kind of result, so the tests can check how the app wraps a page, a
 * plain value, nothing, a refusal, a failure and a bare body. The open handlers run without a
 * login.
 */
const app = createApp([
  {
    operations: {
      'Notice/NoticeList': (body) => page(['a', 'b', 'c'], body),
      'notice/Who': (_body, asking) => asking.realname,
      'notice/Save': () => undefined,
      'notice/Refused': () => refuse('已截止'),
      'notice/Failed': () => fail('参数错误'),
      'notice/Bare': () => bare([1]),
      'notice/Public': open(() => 'everybody'),
    },
    inventory: { '/inventory/list': open(({ word }) => (word ? [word] : refuse('缺少条件'))) },
  },
]);

/**
 * The token header has two parts, the login token and the organisation id, separated by a comma.
 */
const headers = { token: `${tokenOf(me)},${me.organization_id}`, 'Content-Type': 'application/json' };
const post = (path: string, body: object = {}, sent: Record<string, string> = headers) =>
  app.request(path, { method: 'POST', headers: sent, body: JSON.stringify(body) });
const json = async (path: string, body?: object) => (await post(path, body)).json();
const rule = (body: object) => post('/_control/rule', body);

// All tests share one app, so a rule left behind, such as the status 500 for every path, would
// break the next test.
afterEach(() => app.request('/_control/rule', { method: 'DELETE' }));

// Letter case, doubled slashes and a trailing slash make no difference. Page 2 with two items per
// page leaves only `c`, while the total stays 3.
test.each(['/API-1.0/Notice/NoticeList', '/API-1.0//notice/noticelist', '/API-1.0/Notice//NOTICELIST/'])(
  'finds an operation written as %s',
  async (path) => {
    expect(await json(path, { PageIndex: 2, PageSize: 2 })).toMatchObject({
      result: true,
      data: { result: true, data_list: ['c'], data_list_total: 3 },
    });
  },
);

test('sends each kind of reply as the real server does', async () => {
  expect(await json('/API-1.0/notice/Who')).toEqual({ result: true, message: '', data: me.realname });
  expect(await json('/API-1.0/notice/Save')).toMatchObject({ result: true, data: { result: true } });
  // A refusal keeps the outer `result` true and reports the problem inside `data`, while a failure
  // turns the outer one false.
  expect(await json('/API-1.0/notice/Refused')).toMatchObject({
    result: true,
    data: { result: false, message: '已截止' },
  });
  expect(await json('/API-1.0/notice/Failed')).toMatchObject({ result: false, message: '参数错误' });
  expect(await json('/API-1.0/notice/Bare')).toEqual([1]);
  expect(await json('/jxc/inventory/list', { word: '算盘' })).toEqual({ code: 0, msg: '', data: ['算盘'] });
  expect(await json('/jxc/inventory/list')).toMatchObject({ code: 1, msg: '缺少条件' });
});

test('asks for a login that it knows, and says when there is no such operation', async () => {
  expect((await post('/API-1.0/notice/Who', {}, { token: 'unknown,1' })).status).toBe(401);
  expect((await post('/API-1.0/notice/Public', {}, {})).status).toBe(200);
  jest.spyOn(console, 'warn').mockImplementation();
  expect((await post('/API-1.0/notice/Missing')).status).toBe(404);
  expect(console.warn).toHaveBeenCalledWith(expect.stringContaining('notice/Missing'));
});

test('lets a journey make a path misbehave for a while', async () => {
  // The rule names the path without its base address. With `times: 1` it is used up by the first
  // request, so the second one succeeds.
  await rule({ path: '/Notice/who', refuse: '系统维护中', times: 1 });
  expect(await json('/API-1.0/notice/Who')).toMatchObject({ result: false, message: '系统维护中' });
  expect(await json('/API-1.0/notice/Who')).toMatchObject({ result: true });
  await rule({ path: '*', status: 500 });
  expect((await post('/API-1.0/notice/Who')).status).toBe(500);
  await app.request('/_control/rule', { method: 'DELETE' });
  expect((await post('/API-1.0/notice/Who')).status).toBe(200);
});
