import { render, screen } from '@testing-library/react-native';
import { press, stage } from '@/common/testing';
import type { Application } from '@/core/store/ex';
import { Launchindex } from './Launchindex';
import { MyapplyDetail } from './MyapplyDetail';
import { MyapplyTabbar } from './MyapplyTabbar';

const leave = { ApplyID: 'a', ApplyType: 1, ApplyStatus: 1 } as Application;

test.each([
  ['in its list', [{ ...leave, ApplyStatus: 3 }]],
  ['no longer on the first page', [{ ...leave, ApplyID: 'b' }]],
])('a stored application shows what became of it, and only then counts as read: %s', async (_, rows) => {
  const { store, wrapper, navigation, sent, grant } = stage();
  const posted = (path: string) => sent.findIndex(({ address }) => address.endsWith(path));
  store.dispatch({ type: 'EX_MYAPPLYLIST', data: { pageIndex: 1, data_list: [leave], data_list_total: 1 } });
  await render(<Launchindex navigation={navigation} params={undefined} />, { wrapper });
  await press('请假申请');
  const [, params] = navigation.navigate.mock.lastCall;
  await render(<MyapplyDetail navigation={navigation} params={params} />, { wrapper });
  expect(screen.getByText('审批中')).toBeTruthy();
  expect(posted('Other/SetMsgRead')).toBe(-1);

  await grant(posted('EX/SearchMyApplyList'), { data_list: rows, data_list_total: 1 });
  if (rows[0].ApplyID !== 'a') await grant(posted('EX/SearchApplyById'), { data_info: { ...leave, ApplyStatus: 3 } });
  expect(screen.getByText('已拒绝')).toBeTruthy();
  expect(sent[posted('Other/SetMsgRead')].body).toMatchObject({ msgType: 5, sourceIds: 'a' });
});

test.each([
  ['我发起的', Launchindex],
  ['我审批的', MyapplyTabbar],
])('opening %s corrects its badge, since another device may have changed the count', async (_, List) => {
  const { wrapper, navigation, sent, grant } = stage();
  const posted = (path: string) => sent.findIndex(({ address }) => address.endsWith(path));
  await render(<List navigation={navigation} params={undefined} />, { wrapper });
  await grant(posted('Other/MyUnreadMsgByType'), { data_list: [] });
  expect(posted('Other/MyUnreadMsgStatic')).not.toBe(-1);
});
