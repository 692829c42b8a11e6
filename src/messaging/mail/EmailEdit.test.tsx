import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost } from '@/common/dialog';
import { press, stage } from '@/common/testing';
import { EmailEdit } from './EmailEdit';
import { DRAFTS } from './mail';

jest.mock('@/common/web/editor', () => ({ RichTextField: () => null }));
jest.mock('@/platform/network', () => ({ network: { onChange: () => () => {} } }));
const mockLeaves = new Set<() => void>();
jest.mock('@/platform/appState', () => ({
  ...jest.requireActual('@/platform/appState'),
  onBackground: (left: () => void) => {
    mockLeaves.add(left);
    return () => mockLeaves.delete(left);
  },
}));

const receiverUser = [{ Key: 'b', Value: '白露' }];
const item = { ID: 'a', SendId: 'a', BoxTitle: '总结', BoxContent: '正文', receiverUser };

test('a draft that another device has sent disappears from the list once sending it is refused', async () => {
  const { wrapper, navigation, sent, grant, refuse } = stage();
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

test('words that were taken back leave the draft, too, if the response to “保存草稿” was lost', async () => {
  const { wrapper, navigation, sent, grant, lose } = stage();
  const params = { op: 'Edit', row: { item }, isEdit: true, tab: DRAFTS } as const;
  await render(
    <>
      <EmailEdit navigation={navigation} params={params} />
      <DialogHost />
    </>,
    { wrapper },
  );
  const saves = () => sent.filter(({ address }) => address.endsWith('UpdateMail')).map(({ body }) => body.BoxTitle);
  const title = screen.getByDisplayValue('总结');
  await act(async () => fireEvent.changeText(title, '总结，多余的话'));
  await press('取消');
  await press('保存草稿');
  await grant(0, { data_list: [item] });
  await lose(1);
  await act(async () => fireEvent.changeText(title, '总结'));
  await act(async () => {
    for (const left of mockLeaves) left();
  });
  expect(saves()).toEqual(['总结，多余的话', '总结']);
  await screen.unmount();
});
