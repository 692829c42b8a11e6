/*
 * Checks operations by what they send and what they dispatch, with the posting function replaced
 * by a mock. The table and the two tests after it go through `wire`, which queues one reply, runs
 * the operation and collects its actions. The last two tests go on into the store: one runs the
 * `ex` reducer directly, the other a memory store with a reply held back. All share one mock, so
 * each queues its own reply just before the request that uses it.
 */
import { type ApiReply, promisePostJson } from '../ajax';
import type { Action, Deferred } from '../store/dispatch';
import { ex } from '../store/ex';
import { memoryStore } from '../testing/memoryStore';
import type { Wire } from '../types';
import { ex_SearchMyExamineApplyList_wait_Reset } from './approvals';
import { getUserHistorySessionMessageList, StartPrivateSession } from './chat';
import { informationListQuery, zixun_InformationList } from './news';
import { departmentListQuery, schoolSave } from './organisation';
import { getRoleList } from './role';
import { getTeacherTeachOverview } from './teach';
import { dr_SearchUserLogList0303, logMyLogEvaluationList } from './worklogs';

// Jest lifts this call above the imports, so the operations get the mock too. The factory supplies
// only `promisePostJson`; any other function of the module would be undefined here.
jest.mock('../ajax', () => ({ promisePostJson: jest.fn() }));
const post = jest.mocked(promisePostJson);

/** What an operation sends, and which actions it dispatches. */
async function wire(deferred: Deferred<Promise<unknown>>, data: Wire = { data_list: [], data_list_total: 0 }) {
  const told: Action[] = [];
  // The reply serves one call only, so an operation that posted twice would get undefined the
  // second time.
  post.mockResolvedValueOnce({ result: true, data });
  await deferred(((action: Action) => told.push(action)) as never);
  const [path, body, writes] = post.mock.lastCall ?? [];
  // The JSON round trip drops keys that are undefined, so a body compares as it would be sent:
  // without a `dataVersionNo` that nobody gave, for example. `writes` may be left out of the call,
  // hence the conversion.
  return { path, body: body && JSON.parse(JSON.stringify(body)), writes: Boolean(writes), told };
}

const page = { pageIndex: 1, pageSize: 15 };
const school = { SchoolName: '', Status: 1 };

test.each<[string, Deferred<Promise<unknown>>, object]>([
  [
    'the department tree has no pages',
    departmentListQuery(1, 3, 0),
    { path: 'sso/departmentList', body: { status: 1, level: 0 }, told: [{ data: { pageIndex: 3 } }] },
  ],
  ['a campus', schoolSave({ ...school, Type: 1 }), { path: 'sso/saveSchool_1', body: { info: school }, writes: true }],
  ['a kindergarten', schoolSave({ ...school, Type: 2 }), { path: 'sso/saveSchool_2', writes: true }],
  [
    'a search in the headquarters feed',
    informationListQuery({ ...page, isZB: 1, channelIds: [7] }),
    { told: [{ type: 'ZIXUN_INFORMATIONLIST', data: { channelID: 7, pageIndex: 1 } }] },
  ],
  [
    'a search in the feed of the member schools',
    informationListQuery({ ...page, isZb: 0, channelIds: [0] }),
    { told: [{ type: 'ZIXUN_MX_INFORMATIONLIST' }] },
  ],
  ['a search outside the channels is not kept', informationListQuery(page), { told: [] }],
  [
    'own posts',
    zixun_InformationList({ ...page, InformationType: 1, IsSelf: true }),
    { told: [{ type: 'PRICIPAL_INFORMATIONLIST', data: { is_self: true } }] },
  ],
  [
    'a further page of own posts is not kept',
    zixun_InformationList({ ...page, pageIndex: 2, InformationType: 1, channelIds: [7] }),
    { told: [] },
  ],
  [
    'own logs',
    dr_SearchUserLogList0303({ ...page, IsSelf: true }),
    { told: [{ type: 'DR_LIST', data_list: [], is_self: true }] },
  ],
  ['a further page of logs is not kept', dr_SearchUserLogList0303({ ...page, pageIndex: 2 }), { told: [] }],
  ['comments on own logs', logMyLogEvaluationList(page), { body: { options: page } }],
  [
    'the newest messages',
    getUserHistorySessionMessageList(false, 's1', 0),
    {
      body: { sessionID: 's1', pageIndex: 1, pageSize: 20, isLive: false },
      told: [{ type: 'LOADED_USER_HISTORY_MESSAGES', data: { SessionID: 's1' } }],
    },
  ],
])('%s', async (_what, deferred, expected) => {
  // Only the keys named in a case are compared, but arrays must agree in length, so `told: []`
  // does prove that nothing was dispatched.
  expect(await wire(deferred)).toMatchObject(expected);
});

test('roles become a pick list', async () => {
  const { told } = await wire(getRoleList({ PageIndex: 1 }), {
    data_list: [{ RoleID: 'r', RoleName: '校长', Status: 1 }],
  });
  // Compared with `toEqual`, so a `Status` left in the entry would fail.
  expect(told).toEqual([{ type: 'LOADED_ALL_ROLES', data: [{ value: 'r', label: '校长' }] }]);
});

test('starting a chat calls back with its session', async () => {
  const onStarted = jest.fn();
  const { body } = await wire(StartPrivateSession('u1', onStarted), { SessionID: 's1' });
  // The callback must not end up in the body.
  expect(body).toEqual({ toUserID: 'u1' });
  expect(onStarted).toHaveBeenCalledWith({ SessionID: 's1' });
});

test('a decision leaves the other waiting applications once each, however many pages were loaded', () => {
  // Each page carries the server's total of 3, not the number of its own rows.
  const pageOf = (pageIndex: number, ...ids: string[]) => ({
    type: 'EX_MYEXAMINEAPPLYLIST_WAIT',
    data: { pageIndex, data_list: ids.map((ApplyID) => ({ ApplyID })), data_list_total: 3 },
  });
  // The unknown type "" yields the initial state; the three pages then add up to the rows a, b and
  // c, with `pageIndex` 3.
  const loaded = [pageOf(1, 'a'), pageOf(2, 'b'), pageOf(3, 'c')].reduce(ex, ex(undefined, { type: '' }));
  const { data_list, data_list_total, pageIndex } = loaded.ex_Myexamineapplylist_Wait;
  const rest = data_list.filter(({ ApplyID }) => ApplyID !== 'b');
  // The action has `pageIndex` 3 but holds all remaining rows, so the reducer must replace the
  // list; appending them as a third page would show a and c twice. The total goes from 3 to 2.
  const decided = ex(loaded, ex_SearchMyExamineApplyList_wait_Reset(rest, data_list_total, pageIndex));
  expect(decided.ex_Myexamineapplylist_Wait).toMatchObject({
    data_list: [{ ApplyID: 'a' }, { ApplyID: 'c' }],
    data_list_total: 2,
    pageIndex: 3,
  });
});

test('a lesson that was read before a comment was saved keeps it, with what others changed, and is read once', async () => {
  const store = memoryStore();
  const file = (detail_id: string) => ({ detail_id });
  const overview = (objectives: string, first: object, second: object) => ({
    schedule_info: { teach_schedule_id: 'l1', objectives },
    student_teach_records: [
      { teach_record_id: 'r1', ...first },
      { teach_record_id: 'r2', ...second },
    ],
  });
  const old = { teacher_evaluate_content: '', attachments_khdp: [file('a'), file('b')] };
  store.dispatch({ type: 'LOADED_TEACHER_TEACHOVERVIEW', data: overview('旧', old, old) });

  // Keeps the promise's `resolve`, so that the test decides when the server answers. The lesson is
  // thus requested first, changed locally next, and answered last.
  let answer: (reply: ApiReply) => void = () => {};
  post.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const read = store.dispatch(getTeacherTeachOverview('l1'));
  const whose = { teachScheduleID: 'l1', teachRecordId: 'r1' };
  store.dispatch({ type: 'POST_TEACHER_EVAL_CONTENT', data: { ...whose, evalContent: '很好' } });
  const changeFile = (data: object) =>
    store.dispatch({ type: 'POST_TEACHER_ATTACHMENT_CHANGE', data: { ...whose, ...data } });
  // The files of r1 go from a, b to b, then b, c, then b, c, d: an index of 0 or more deletes, -1
  // adds.
  changeFile({ deleteIndex: 0 });
  changeFile({ deleteIndex: -1, attachmentInfo: file('c') });
  changeFile({ deleteIndex: -1, attachmentInfo: file('d') });

  const theirs = { ...old, teacher_evaluate_content: '进步' };
  // Counted after the read has been sent, and compared rather than fixed, since earlier tests use
  // the same mock. An unchanged count after the answer means that the lesson wasn't requested
  // again.
  const sentBefore = post.mock.calls.length;
  // The answer has a, b, c, e. The deleted a must stay away, c must not appear twice, e came from
  // someone else, and d, which the server doesn't have yet, goes last: b, c, e, d. Nothing was
  // changed locally in r2, so its new comment is taken over.
  answer({
    result: true,
    data: overview('新', { ...old, attachments_khdp: [file('a'), file('b'), file('c'), file('e')] }, theirs),
  });
  await read;
  expect(post).toHaveBeenCalledTimes(sentBefore);
  expect(store.getState().teach.teacherTeachRecordDetails.data_list[0]).toMatchObject(
    overview('新', { teacher_evaluate_content: '很好', attachments_khdp: ['b', 'c', 'e', 'd'].map(file) }, theirs),
  );
});
