/*
 * Drives the picker for adding students through two searches and a save, answering its requests by
 * index with the staged app.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost, Toast } from '@/common/dialog';
import { press, stage } from '@/common/testing';
import { ClassStudentAddPicker } from './RosterPickers';

test('each search clears the ticks, so that only students who are listed are signed up', async () => {
  const app = stage();
  // The uid equals the name, so the ids in the request body can be read directly.
  const candidates = { data_list: ['李沐宸', '王梓萱'].map((name) => ({ userInfo: { uid: name, name } })) };
  const search = async (words: string) => {
    await fireEvent.changeText(screen.getByLabelText('搜索'), words);
    await fireEvent(screen.getByLabelText('搜索'), 'submitEditing');
  };
  await render(
    <>
      <ClassStudentAddPicker
        currentDataModel={{ teach_class: { TeachClassID: 'c1' } } as never}
        viewCallback={jest.fn()}
        inviewCallback={jest.fn()}
      />
      <DialogHost />
    </>,
    { wrapper: app.wrapper },
  );
  await app.grant(0, candidates);
  await press('李沐宸');
  await search('王');
  // This reply still lists both students, so 李沐宸 is missing from the saved ids because the tick
  // was cleared, not because the row is gone.
  await app.grant(1, candidates);
  await press('王梓萱');
  await press('保存');
  expect(app.sent[2]?.body).toEqual({ studentIDs: '王梓萱', classID: 'c1', payStatus: 1 });
  await app.refuse(2, '名额已满');
  await search('王');
  // The four requests are the first list, the search, the refused save and the repeated search for
  // the same word.
  expect(app.sent).toHaveLength(4);
  await act(async () => Toast.hide());
});
