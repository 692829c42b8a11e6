import { act, render, screen } from '@testing-library/react-native';
import { press, stage } from '@/common/testing';
import { EmailIndex } from './EmailIndex';

test('a draft that is left while it is being saved opens as it was saved', async () => {
  const { wrapper, navigation, sent, grant } = stage();
  const box = (BoxContent: string) => ({ data_list: [{ ID: 'a', SendId: 'a', BoxTitle: '总结', BoxContent }] });
  await render(<EmailIndex navigation={navigation} params={undefined} />, { wrapper });
  await press('草稿箱');
  await grant(sent.length - 1, box('第一段'));
  await press('主题：总结');
  const [, { reload }] = navigation.navigate.mock.lastCall;

  let answerSave = () => {};
  const saving = new Promise<void>((resolve) => {
    answerSave = resolve;
  });
  const asked = sent.length;
  await act(async () => reload(saving));
  await press('主题：总结');
  expect(sent).toHaveLength(asked);
  await act(async () => answerSave());
  await grant(asked, box('第一段，第二段'));
  expect(navigation.navigate).toHaveBeenCalledTimes(2);
  expect(navigation.navigate.mock.lastCall[1].row.item.BoxContent).toBe('第一段，第二段');
  await screen.unmount();
});
