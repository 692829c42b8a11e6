import { render, screen } from '@testing-library/react-native';
import { press, stage } from '@/common/testing';
import { EmailEdit } from './EmailEdit';
import { DRAFTS } from './mail';

jest.mock('@/common/web/editor', () => ({ RichTextField: () => null }));
jest.mock('@/platform/network', () => ({ network: { onChange: () => () => {} } }));

test('a draft that another device has sent disappears from the list once sending it is refused', async () => {
  const { wrapper, navigation, sent, grant, refuse } = stage();
  const receiverUser = [{ Key: 'b', Value: '白露' }];
  const item = { ID: 'a', SendId: 'a', BoxTitle: '总结', BoxContent: '正文', receiverUser };
  const reload = jest.fn();
  const params = { op: 'Edit', row: { item }, isEdit: true, tab: DRAFTS, reload } as const;
  await render(<EmailEdit navigation={navigation} params={params} />, { wrapper });
  await press('发送');
  await grant(0, { data_list: [] });
  expect(sent[1].body).toMatchObject({ SendId: 'a', Status: 1 });
  await refuse(1, '该邮件已发送或已删除');
  await grant(2, { data_list: [] });
  expect(reload).toHaveBeenCalledTimes(1);
  await screen.unmount();
});
