import { act, render, screen } from '@testing-library/react-native';
import { press, stage } from '@/common/testing';
import type { Wire } from '@/core/types';
import { ReceivedNotices } from './ReceivedNotices';

test('a notice that waits for the approval of the user is listed, and opens to be approved', async () => {
  const app = stage();
  const listed = (type: string, data: object) => act(async () => void app.store.dispatch({ type, data }));
  await render(<ReceivedNotices {...({ navigation: app.navigation } as Wire)} />, { wrapper: app.wrapper });
  await listed('MY_WAITAUDITEDNOTICEINFO', { data_list: [{ NoticeID: 'n', Title: '元旦放假安排' }] });
  expect(screen.queryByText('元旦放假安排')).toBeNull();
  await listed('MY_NOTICEINFO', { data_list: [], needAudit: true });
  await press('元旦放假安排');
  expect(app.navigation.navigate).toHaveBeenCalledWith('myNoticeAudit', { noticeID: 'n' });
});

test('opening the notices corrects their badge, since another device may have changed the count', async () => {
  const { wrapper, navigation, sent, grant } = stage();
  await render(<ReceivedNotices {...({ navigation } as Wire)} />, { wrapper });
  const received = sent.findIndex(
    ({ address, body }) => address.endsWith('Other/MyUnreadMsgByType') && body.type === 1,
  );
  await grant(received, { data_list: [] });
  expect(sent.some(({ address }) => address.endsWith('Other/MyUnreadMsgStatic'))).toBe(true);
});
