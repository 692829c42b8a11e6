/*
 * Renders the two edit screens with a real form and a mocked `promisePostJson`, and checks which
 * requests leave and what the user sees. Replies are queued on `post` and used up in the order of
 * the calls, so each test must queue them before the action that triggers the request.
 * `heldLookup` leaves a reply open, which lets a test press buttons while a lookup is still
 * running.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { Toast } from '@/common/dialog';
import { NavigationProvider } from '@/common/navigation';
import { promisePostJson } from '@/core/ajax';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { purpose_source_list } from './consult';
import { RecruitEdit } from './RecruitEdit';
import { SignupVisitEdit } from './SignupVisitEdit';

jest.mock('@/core/ajax');
const post = jest.mocked(promisePostJson);
/**
 * The request bodies sent to one path, in the order of the calls.
 */
const sentTo = (path: string) => post.mock.calls.filter(([to]) => to === path).map(([, body]) => body);

/**
 * Has a campus, a name, a phone number and a consult type, so the edit form can be submitted
 * without filling in anything.
 */
const consult = { id: 'c1', RealName: '李', Telephone: '139', SchoolID: 'east', PurposeSource: 1 };
/**
 * 英语 is also the end of 少儿英语, so a comparison by substring would select one course too many.
 */
const course_list = ['英语', '绘画', '少儿英语'].map((label) => ({ value: label, label }));
const navigation = { goBack: jest.fn() } as Wire;
const open = (Screen: ComponentType<Wire>, params?: object) =>
  render(
    <Provider store={memoryStore() as Wire}>
      <NavigationProvider frame={{ navigation, setHeader: jest.fn() }}>
        <Screen
          params={{
            currentDataModel: consult,
            school_list: [],
            course_list,
            purpose_source_list,
            viewCallback: jest.fn(),
            ...params,
          }}
        />
      </NavigationProvider>
    </Provider>,
  );

// The default reply succeeds without `data_info`, so a lookup finds no record. `mockReset` also
// discards queued replies that an earlier test did not use.
beforeEach(() => post.mockReset().mockResolvedValue({ result: true, data: { result: true } }));
afterEach(() => act(async () => Toast.hide()));

/** Lets the test answer the lookup that the next change starts. */
function heldLookup() {
  // The promise runs its callback at once, so `answer` is already the real `resolve` when the
  // function below can be called.
  let answer = (_reply: Wire) => {};
  post.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  return (data_info: object) => act(async () => answer({ result: true, data: { result: true, data_info } }));
}
const enterName = async (name: string) => {
  await act(async () => void fireEvent.changeText(screen.getByLabelText('学员姓名'), name));
};

test('a save does not wait for the lookup of an earlier name, whose late answer changes nothing', async () => {
  await open(RecruitEdit);
  // Holds only the lookup for 李明. The one for 李明明 gets the default reply and finds nothing.
  const answer = heldLookup();
  await enterName('李明');
  await enterName('李明明');
  await fireEvent.press(screen.getByText('提交'));
  await answer({ ...consult, id: 'c2', RealName: '李明' });
  expect(sentTo('Recruit/CheckRecruitSignup')).toHaveLength(2);
  expect(sentTo('Recruit/PostRecruitSignup')).toMatchObject([{ id: 'c1', StudentName: '李明明' }]);
});

test('a consult that is found after a press on "提交" is shown before it is changed', async () => {
  await open(RecruitEdit);
  const answer = heldLookup();
  await enterName('李明');
  await fireEvent.press(screen.getByText('提交'));
  await answer({ ...consult, id: 'c2', RealName: '李明', Remark: '对花生过敏' });
  expect(screen.getByText('已登记的内容会保留：对花生过敏')).toBeTruthy();
  // The first press sends no save, because the lookup led to another record. Only the second
  // press, made with its remark on screen, updates c2.
  expect(sentTo('Recruit/PostRecruitSignup')).toEqual([]);
  await fireEvent.press(screen.getByText('提交'));
  expect(sentTo('Recruit/PostRecruitSignup')).toMatchObject([{ id: 'c2', Remark: '对花生过敏' }]);
});

test('a consult that a failed lookup missed is shown once the server has refused a second one', async () => {
  await open(RecruitEdit);
  post.mockRejectedValueOnce({ result: false, networkRequestFailed: true });
  await enterName('李明');
  // The save takes this refusal, and the held reply goes to the lookup that follows it.
  post.mockResolvedValueOnce({ result: true, data: { result: false, message: '已有咨询记录' } });
  const answer = heldLookup();
  await fireEvent.press(screen.getByText('提交'));
  await answer({ ...consult, id: 'c2', RealName: '李明', Remark: '对花生过敏' });
  expect(screen.getByText('已登记的内容会保留：对花生过敏')).toBeTruthy();
});

test('a visit keeps its courses by their whole names, in the order of the list, and is sent once', async () => {
  await open(SignupVisitEdit, { visitInfo: { id: 'v1', CourseName: '少儿英语,停开的课', VisitResult: 2 } });
  await fireEvent.press(screen.getByText('绘画'));
  await fireEvent.press(screen.getByText('保存'));
  await fireEvent.press(screen.getByText('保存'));
  // The array has one element, so the second press must not have sent anything. 停开的课 is gone
  // because it is not on offer, and the numeric result 2 is sent as text.
  expect(sentTo('Recruit/SaveSignupVisit')).toMatchObject([
    { SignupVisitID: 'v1', SignupID: 'c1', CourseName: '绘画,少儿英语', VisitResult: '2', VisitContent: '' },
  ]);
});

test('after a lost reply the opener loads the consult anew', async () => {
  const viewCallback = jest.fn();
  const { unmount } = await open(RecruitEdit, { viewCallback });
  // After a network failure the screen can't know whether the server stored the consult.
  post.mockRejectedValueOnce({ result: false, networkRequestFailed: true });
  await fireEvent.press(screen.getByText('提交'));
  await act(async () => void unmount());
  // Exactly one call with `is_changed` and no record is expected, which asks for a reload instead
  // of replacing the row with unconfirmed values.
  expect(viewCallback.mock.calls).toEqual([[{ is_changed: true }]]);
});
