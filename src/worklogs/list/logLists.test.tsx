/*
 * These tests render whole list screens against a fake server and press what a user would press.
 * They check what the editor is told about a draft, and what happens to a row when its deletion is
 * refused or gets no answer. Each begins with `listed`, which logs in, queues one draft as the
 * reply and waits until its row is visible.
 */
import { act, render, screen } from '@testing-library/react-native';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { press, stage } from '@/common/testing';
import { fakeServer, repliesArrived } from '@/core/testing/fakeServer';
import type { Wire } from '@/core/types';
import { DRAFT } from '../records';
import { UserLogDepartmentQuery } from './TeamLogs';
import { UserLogIndex } from './UserLogIndex';

jest.spyOn(console, 'warn').mockImplementation(() => {});
// The toast lives outside the rendered tree, so one left over could satisfy the next test.
afterEach(() => Toast.hide());

/**
 * Type 2 and `IsRepair` are what the own list is expected to pass on, as `LogType` 2 and
 * `isWriteUp` true.
 */
const draft = { id: 'l1', UserLogID: 'l1', name: '白露', Status: DRAFT, LogType: 2, IsRepair: true };

async function listed(List: Wire) {
  const { store, navigation, wrapper } = stage();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'me', userInfo: { uid: 'me', user_type: 3 } } });
  const server = fakeServer();
  // The answer must be in place before the render, because the list sends its request on opening.
  server.answers({ result: true, data: { data_list: [draft], data_list_total: 1 } });
  await render(<List navigation={navigation} />, { wrapper });
  await screen.findByText('白露');
  return { server, navigation };
}

// The last column holds the expected `LogType`, `isNew` and `isWriteUp`, in this order. The team
// list must pass none of them, only the id.
test.each([
  ['own', UserLogIndex, [2, false, true]],
  ['team', UserLogDepartmentQuery, [undefined, undefined, undefined]],
])('what the %s list tells the editor of a draft', async (_, List, told) => {
  const { navigation } = await listed(List);
  await press('白露');
  const [route, { UserLogID, LogType, isNew, isWriteUp }] = navigation.navigate.mock.lastCall;
  expect([route, UserLogID, LogType, isNew, isWriteUp]).toEqual(['userLogEditZB', 'l1', ...told]);
});

test('a refused deletion brings the row back', async () => {
  const { server } = await listed(UserLogIndex);
  server.answers({ result: false, message: '日志已提交' });
  await press('删除');
  await act(repliesArrived);
  expect(shownToast()?.content).toBe('日志已提交');
  expect(screen.getByText('白露')).toBeTruthy();
});

test('after a deletion whose reply was lost, the server says whether the log is gone', async () => {
  const { server } = await listed(UserLogIndex);
  server.isDown();
  // Empties the record of the requests made while loading, so that the comparison below starts
  // with the deletion.
  server.sent.length = 0;
  await press('删除');
  await act(repliesArrived);
  expect(server.sent.map(({ address }) => address.split('/').at(-1))).toEqual([
    'DeleteUserLog',
    'LogById',
    'SearchUserLogList0303',
  ]);
  expect(shownToast()?.content).toContain('操作可能已经生效');
});
