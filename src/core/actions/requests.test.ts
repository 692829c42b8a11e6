/*
 * Runs operations from the action modules against a fake server and an in-memory store, then
 * checks what was sent, what the caller gets back and what the store holds. `beforeEach` renews
 * the store and resets the reply to an empty successful list, while `server` is shared by the
 * whole file, so tests look at `sent.at(-1)`, the latest request. A reply that is set stays in
 * force for later calls until another one replaces it, so each reply must be set before the call
 * that should receive it.
 */
import { env } from '../config';
import { call } from '../operation';
import { fakeServer } from '../testing/fakeServer';
import { memoryStore } from '../testing/memoryStore';
import { user_list_query_by_orgType } from './common';
import { courseAuthSave, courseSave } from './course';
import { loadDictionary, loadDistrictTree } from './dictionary';
import { reloadInformation, zixun_GetByID } from './news';
import { my_WaitAuditedNoticeInfo, setHomeMessage } from './notice';
import { getSystemMsgByType, getSystemMsgStat, LinkInfo_list, reduceSystemMsgUnRead } from './other';
import { pay_SignupPayStudentList } from './payment';
import { StudentChangeClassList, studentListQuery } from './people';
import { deleTemplete, templateList, updatePreTemp } from './recruitment';
import { getRoleFunList } from './role';
import { getStudentTeachRecordDetail, getTeacherTeachRecords, getTeachStudentTeachRecordByScheduleId } from './teach';
import { saveStudentToNextClass } from './teachClass';
import { logInfoById, logToRead } from './worklogs';

jest.mock('@/platform/vault', () => ({}));
jest.mock('@/platform/appState', () => ({}));
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));

const server = fakeServer();
/**
 * Builds a successful list reply; `rows()` without arguments is a valid empty list with a total of
 * 0, not a missing one.
 */
const rows = (...data_list: unknown[]) => ({ result: true, data: { data_list, data_list_total: data_list.length } });
let store: ReturnType<typeof memoryStore>;

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  store = memoryStore();
  server.answers(rows());
});

const page = { pageIndex: 1, pageSize: 15 };
/**
 * `contentImageList` is there to be dropped: the expected `modifyContentListJson` further down is
 * `[{"Text":"一"}]`, compared as an exact string.
 */
const draft = {
  modifyInfoJson: { Title: '春季班' },
  modifyContentListJson: [{ Text: '一', contentImageList: [1] }],
  key: 'k',
} as never;

// Each row holds a label, an operation, the expected path and the expected body. The operations
// are created while the table is built, before `beforeEach` runs; that works because a request
// starts only when `call` dispatches the operation. The two `Other/SetMsgRead` rows show the
// choice of ids: with `m1` given, the source ids are sent empty; with an empty message id, `a,b`
// is sent.
test.each([
  ['a list', studentListQuery(page), 'sso/studentList', page],
  [
    'a list that wants its condition wrapped',
    StudentChangeClassList(page),
    'sso/StudentChangeClassList',
    { condition: page },
  ],
  [
    'read by its own id',
    reduceSystemMsgUnRead(3, 'm1', ['s1']),
    'Other/SetMsgRead',
    { msgType: 3, msgIds: 'm1', sourceIds: '' },
  ],
  [
    'read by what it is about',
    reduceSystemMsgUnRead(3, '', ['a', 'b']),
    'Other/SetMsgRead',
    { msgIds: '', sourceIds: 'a,b' },
  ],
  [
    'courses of a school',
    courseAuthSave('o', ['A', 'B']),
    'course/saveOrganizationAuthCourses',
    { organizationId: 'o', courseSpecialtys: 'A,B,' },
  ],
  [
    'students who move up',
    saveStudentToNextClass('c1', ['a', 'b'], 'c2'),
    'course/SaveToNextTeachClass',
    { studentIds: 'a,b' },
  ],
  [
    'headquarters staff',
    user_list_query_by_orgType({ Keyword: '王', isHQ: true }),
    'notice/UserList_zb',
    { options: { isHQ: true } },
  ],
  ['school staff', user_list_query_by_orgType({ Keyword: '王' }), 'notice/SchoolUserList', { realName: '王' }],
  ['a page of leaflets', templateList(page), 'Recruit/SearchTemplateList?PageIndex=1&PageSize=15', undefined],
  ['an id in an address', deleTemplete('a&b'), 'Recruit/DeleteCustomizedTemplate?id=a%26b', undefined],
  [
    'a leaflet draft',
    updatePreTemp(draft),
    'recruit/H5RecruitTemplate',
    { modifyInfoJson: '{"Title":"春季班"}', modifyContentListJson: '[{"Text":"一"}]', key: 'k' },
  ],
  [
    'lessons',
    getTeacherTeachRecords(),
    'xuetang/GetTeacherTeachRecords',
    { isArchives: false, pageIndex: 1, pageSize: 20 },
  ],
])('what is sent: %s', async (_what, operation, path, body) => {
  await call(operation);
  const sent = server.sent.at(-1)!;
  // The whole address is compared, query string included. So `a&b` has to arrive as `a%26b`;
  // unescaped, the `&` would start a second parameter.
  expect(sent.address).toBe(env.serverURL + path);
  // `toMatchObject` checks just the keys that a row names, so a body may carry more. A row with
  // `undefined` demands that there is no body at all.
  if (body) expect(sent.body).toMatchObject(body);
  else expect(sent.body).toBeUndefined();
});

test('a save that the server refuses inside a successful reply leaves the store as it was', async () => {
  store.dispatch({ type: 'LOADED_COURSES', data: { data_list: [{ CourseID: 'c1', CourseName: '旧' }] } });
  // The outer `result` is true and the inner one false. The inner one has to decide: `ok` becomes
  // false and the inner message reaches the caller.
  server.answers({ result: true, data: { result: false, message: '名称已存在' } });
  const { ok, message } = await call(courseSave({ CourseID: 'c1', CourseName: '新' } as never));
  expect([ok, message]).toEqual([false, '名称已存在']);
  expect(store.getState().course.courses).toEqual([{ CourseID: 'c1', CourseName: '旧' }]);
});

test('only the first page of the payments stays for the next opening', async () => {
  server.answers(rows('first'));
  // The page number is passed as the string '1' on purpose, and still has to count as the first
  // page. The second call, for page 2, must leave `['first']` in the store.
  await call(pay_SignupPayStudentList({ pageIndex: '1' as never }));
  server.answers(rows('second'));
  await call(pay_SignupPayStudentList({ pageIndex: 2 }));
  expect(store.getState().course.last_query_list).toEqual(['first']);
});

test('district trees come as a bare array; a failure is not stored in their place', async () => {
  server.answers([{ value: '31' }]);
  // The promise rejects with the array itself even though the tree is stored, so a caller can't
  // take this rejection as proof that nothing was loaded.
  await expect(store.dispatch(loadDistrictTree('CN'))).rejects.toEqual([{ value: '31' }]);
  server.isDown();
  await expect(store.dispatch(loadDistrictTree('CN'))).rejects.toMatchObject({ networkRequestFailed: true });
  expect(store.getState().dic.DistrictDictionarys).toEqual({ CN: [{ value: '31' }] });
});

test('dictionaries are asked for together and kept beside those that are there', async () => {
  // `Grade` is in the store beforehand to prove that the reply is merged: replacing the
  // dictionaries would lose it when `Kinship` and `Position` arrive.
  store.dispatch({ type: 'LOAD_DICTIONARY', data: { Grade: [1] } });
  server.answers({ result: true, data: { Kinship: [2], Position: [3] } });
  await call(loadDictionary(['Kinship', 'Position']));
  expect(server.sent.at(-1)?.body).toEqual({ groupNames: 'Kinship,Position' });
  expect(store.getState().dic.Dictionarys).toEqual({ Grade: [1], Kinship: [2], Position: [3] });
});

test('messages of the news feed go to the caller only', async () => {
  const told = jest.fn();
  server.answers(rows({ id: 'm1' }));
  // The same reply serves both calls. For type 8910 the rows come back through `call` alone, while
  // type 3 also runs the callback and stores the rows under that type.
  const { rows: messages } = await call(getSystemMsgByType(8910, told));
  expect(messages).toEqual([{ id: 'm1' }]);
  expect(told).not.toHaveBeenCalled();
  await call(getSystemMsgByType(3, told));
  expect(told).toHaveBeenCalledWith([{ id: 'm1' }]);
  expect(store.getState().other.unread_list[3]).toEqual([{ id: 'm1' }]);
});

test('the badge gets the statistics before they are stored', async () => {
  const statistics = { unread_group: [{ key: 3, num: 2 }] };
  server.answers({ result: true, data: statistics });
  // The mock returns what the store holds at the moment it is called. A return value of 0
  // therefore proves that the callback ran first; had the statistics been stored before it, it
  // would return 2.
  const before = jest.fn(() => store.getState().other.unread_stat[3]);
  await call(getSystemMsgStat(before));
  expect(before).toHaveBeenCalledWith(statistics);
  expect(before).toHaveReturnedWith(0);
  expect(store.getState().other.unread_stat[3]).toBe(2);
});

test('a completion callback finds the new state, and is not called after a failure', async () => {
  // Here the order is the reverse of the badge's: the callback reads the list length and must
  // already find 1 record. Its argument is the list of actions that were dispatched.
  const done = jest.fn(() => store.getState().teach.allTeacherTeachRecords.data_list.length);
  server.answers(rows({ teach_schedule_id: 'l1' }));
  await call(getTeacherTeachRecords(true, 1, 20, done));
  expect(done).toHaveReturnedWith(1);
  expect(done).toHaveBeenCalledWith([
    { type: 'LOADED_TEACHER_TEACHRECORDS_ALL', data: expect.objectContaining({ pageIndex: 1 }) },
  ]);
  server.isDown();
  // Page 2 is requested while the server is down, so the count of calls stays at 1 from the page
  // before.
  await call(getTeacherTeachRecords(true, 2, 20, done));
  expect(done).toHaveBeenCalledTimes(1);
});

test('a missing record is not stored', async () => {
  server.answers('gone', 404);
  await call(getStudentTeachRecordDetail('r1', 'l1'));
  expect(store.getState().teach.studentTeachRecordDetails.data_list).toEqual([]);
});

// The second column is the `ok` expected after a 404. An operation marked `mustExist`, such as
// `getRoleFunList`, has to report a failure; for the others the missing item is itself the answer.
test.each([
  ['the functions of a role, which a form saves again', false, getRoleFunList('r1')],
  ['notices to approve: messages about all others are marked as read', false, my_WaitAuditedNoticeInfo(page)],
  ['an article that may have been deleted', true, zixun_GetByID({ informationID: 'a1' })],
  ['an article that is open', false, reloadInformation({ informationID: 'a1' })],
  ['a work log that may have been withdrawn', true, logToRead('l1')],
  ['a work log that is about to be saved or was deleted', false, logInfoById('l1')],
])('a 404 for %s: is an answer %s', async (_what, isAnswer, request) => {
  server.answers('gone', 404);
  expect((await call(request)).ok).toBe(isAnswer);
});

test('lesson operations also log out when the payload reports an expired login', async () => {
  const userInfo = { uid: 'u1', token: 't1', organization_id: 'o1' };
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'u1', userInfo } });
  server.answers({ result: false, data: 401 });
  // Not awaited, so that the login with token `t2` takes place while the request made with `t1` is
  // still open. Its late 401 must not end the new login; the same reply to a request made with
  // `t2` does.
  const late = call(getTeachStudentTeachRecordByScheduleId('l1'));
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'u1', userInfo: { ...userInfo, token: 't2' } } });
  await late;
  expect(store.getState().user.isLoggedIn).toBe(true);
  await call(getTeachStudentTeachRecordByScheduleId('l1'));
  expect(store.getState().user.isLoggedIn).toBe(false);
});

test("the workbench's questionnaire doesn't replace the advertisement", async () => {
  // The order matters: type 1 comes last, so if it were stored in the advertisement's place,
  // `Other_LinkInfo` would no longer hold type 2.
  for (const type of [2, 1] as const) {
    server.answers(rows({ LinkInfoType: type }));
    await call(LinkInfo_list({ type }));
  }
  expect(store.getState().other).toMatchObject({
    Other_LinkInfo: { data: { LinkInfoType: 2 }, hide_ad: false },
    questionnaire: { LinkInfoType: 1 },
  });
});

test('the message tab shows the latest titles, or nothing where there is none', () => {
  // `info1` has no title and must give an empty string rather than undefined. The count is read
  // from the key `conuntEmail`, spelled like this, and stored as `emailCount`.
  store.dispatch(setHomeMessage({ info1: {}, info2: { Info_Title: '共享' }, conuntEmail: 2 }));
  expect(store.getState().notice.homeMessage).toMatchObject({ messageTitle: '', infoTitle: '共享', emailCount: 2 });
});
