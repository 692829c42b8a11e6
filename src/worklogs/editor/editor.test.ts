import { act, renderHook } from '@testing-library/react-native';
import { actionSheet } from '@/common/dialog';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { draftLoad } from '@/core/actions/worklogs';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { dateCalc } from '@/core/utils/dates';
import { receiversOf } from './logForm';
import { useLogEditor } from './useLogEditor';

let mockStore: ReturnType<typeof memoryStore>;
const mockNavigation = { goBack: jest.fn() };
const mockTurns: Record<string, () => void> = {};
jest.mock('react-redux', () => ({ useSelector: (pick: (state: Wire) => unknown) => pick(mockStore.getState()) }));
jest.mock('@/common/navigation', () => ({ useNavigation: () => mockNavigation }));
jest.mock('@/common/dialog/questions', () => ({ actionSheet: jest.fn() }));
jest.mock('@/platform/uuid', () => ({ randomUUID: () => `id ${Math.random()}` }));
jest.mock('@/platform/appState', () => {
  const on = (turn: string) => (listener: () => void) => {
    mockTurns[turn] = listener;
    return () => {};
  };
  return { onBackground: on('away'), onForeground: on('back') };
});

const server = fakeServer();
const [viewCallback, onDelete] = [jest.fn(), jest.fn()];
const saves = () => server.sent.filter(({ address }) => address.endsWith('SaveUserLog')).map(({ body }) => body);
const drafts = () => mockStore.getState().dr.draft_list;
const pass = (milliseconds = 0) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

async function switchApps(times = 1) {
  for (let turn = 0; turn < times; turn++) await act(async () => [mockTurns.away!(), mockTurns.back!()]);
  await pass();
}

async function open(params: { isWriteUp?: boolean } & Wire = {}, atHeadquarters = false, organization_id = 'o1') {
  mockStore.dispatch({ type: 'LOGGED_IN', data: { id: 'u1', userInfo: { token: 't', organization_id } } });
  mockStore.dispatch(draftLoad({ organization_id, isWriteUp: params.isWriteUp }));
  const { result, unmount } = await renderHook(() =>
    useLogEditor({ viewCallback, onDelete, ...params }, atHeadquarters),
  );
  await pass();
  const does = async (what: (editor: typeof result.current) => unknown) => {
    await act(async () => void what(result.current));
    await pass();
  };
  const types = (LogContent: string) => does(({ change }) => change({ LogContent, ischange: true }));
  return { result, unmount, does, types };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  mockStore = memoryStore();
  server.sent.length = 0;
  const proposal = { idlist: 'u2', namelist: '周明远', receiveLastGroup: [{ UserGroupID: 'g1' }] };
  server.answers({ result: true, data: { data: proposal } });
});
afterEach(() => {
  Toast.hide();
  jest.useRealTimers();
});

test('a back-filled log goes to the proposed receivers, without an id and dated to yesterday', async () => {
  const { does, types } = await open({ isWriteUp: true }, true);
  await types('备课');
  await does(({ change }) => change({ uploadFiles: [{ attachment_info: { FilePath: '/a.png' } }] }));
  await does(({ submit }) => [submit(), submit()]);
  const LogDateshot = `${dateCalc(-1)} 18:00:00`;
  expect(saves()).toEqual([
    {
      UserLog: { LogType: 1, LogContent: '备课', PlanLogContent: '', Status: 1, LogDateshot },
      DRFiles: [{ FilePath: '/a.png', OrderNum: 1 }],
      UserLogReceive: 'u2',
      UserGroupReceive: 'g1',
    },
  ]);
  await pass(4000);
  expect(drafts()).toEqual([]);
  expect(mockNavigation.goBack).toHaveBeenCalledTimes(1);
});

test('a school’s draft comes back with its id, in its own organisation only, and is deleted without the server', async () => {
  const first = await open();
  await first.types('写到一半');
  await pass(2000);
  expect(drafts()).toMatchObject([{ LogContent: '写到一半' }]);
  const { UserLogID } = first.result.current.form;
  await first.unmount();

  const elsewhere = await open({}, false, 'o2');
  expect(elsewhere.result.current.form.LogContent).toBe('');
  await elsewhere.unmount();

  const { result, does, types } = await open();
  expect(result.current.form).toMatchObject({ UserLogID, LogContent: '写到一半', UserLogReceive: 'u2' });
  await types('不要了');
  jest.mocked(actionSheet).mockResolvedValue(0);
  await does(({ leave }) => leave());
  await pass(2000);
  expect([drafts(), onDelete.mock.calls]).toEqual([[], []]);
  expect(mockNavigation.goBack).toHaveBeenCalled();
});

test('a draft of headquarters outlives the app but not the editor, and a back-filled one stays apart', async () => {
  // Never unmounted, as when the app is ended.
  await (await open({}, true)).types('今天的');
  await (await open({ isWriteUp: true }, true)).types('昨天的');
  await pass(2000);

  const yesterday = await open({ isWriteUp: true }, true);
  expect(yesterday.result.current.form.LogContent).toBe('昨天的');
  await yesterday.unmount();
  expect(drafts()).toMatchObject([{ LogContent: '今天的' }]);

  await (await open({}, true)).does(({ submit }) => submit());
  expect(saves()[0].UserLog).toEqual({ LogType: 1, LogContent: '今天的', PlanLogContent: '', Status: 1 });
  expect(drafts()).toEqual([]);
});

test('a switch of apps saves one draft, but not while a picture is being picked', async () => {
  const { does, types } = await open({}, true);
  await types('备课');
  await does(({ onBusy }) => onBusy(true));
  await act(async () => mockTurns.away!());
  await does(({ onBusy }) => onBusy(false));
  await act(async () => mockTurns.back!());
  expect(saves()).toEqual([]);
  await switchApps(3);
  expect(saves().map(({ UserLog }) => UserLog.Status)).toEqual([2]);
});

test.each(['neverAnswers', 'isDown'] as const)(
  'ten switches of apps undo no submission when the server %s',
  async (fault) => {
    const { does, types } = await open();
    await types('备课');
    server[fault]();
    await does(({ submit }) => submit());
    await switchApps(10);
    expect(saves().map(({ UserLog }) => UserLog.Status)).toEqual([1]);
    expect(drafts()).toMatchObject([{ LogContent: '备课' }]);
    expect(mockNavigation.goBack).not.toHaveBeenCalled();
  },
);

test('a log that could not be read is not saved over, and reading it later keeps what was typed', async () => {
  server.isDown();
  const { result, does, types } = await open({ UserLogID: 'l1', LogContent: '旧的' });
  await types('新的');
  await does(({ submit }) => submit());
  expect([saves(), shownToast()?.content]).toEqual([[], '日志还没有加载完成']);

  const FileList = [{ biz_id: 'b1' }];
  server.answers({ result: true, data: { data_info: { UserLogID: 'l1', LogType: 3, LogContent: '旧的', FileList } } });
  await does(({ reading }) => reading.reload());
  expect(result.current.form).toMatchObject({ LogType: 3, LogContent: '新的', uploadFiles: FileList });
  await does(({ submit }) => submit());
  expect(shownToast()?.content).toBe('请选择接收人');
});

test('a receiver whom the server names twice counts once', () => {
  const ReceiveUserList = [
    { UserID: 'u2', RealName: '乙' },
    { UserID: 'u3', RealName: '丙' },
  ];
  expect(receiversOf({ UserLogReceive: 'u1,u2', UserLogReceiveName: '甲,乙', ReceiveUserList } as Wire)).toMatchObject({
    UserLogReceive: 'u1,u2,u3',
    UserLogReceiveName: '甲,乙,丙',
  });
});
