/*
 * Runs the lesson screens and the upload queue against a fake server, an in-memory store and a
 * mocked `upload`, and checks what is shown, sent and stored. Time is faked, so a test moves it
 * with `pass`, which also lets pending promises go on. Each test gets a new store with a logged-in
 * user and one lesson. The upload queue is a variable of its module instead and outlives a test,
 * so a test has to let it run empty or end it with a logout.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { NavigationProvider } from '@/common/navigation';
import { press } from '@/common/testing';
import { call } from '@/core/operation';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { upload } from '@/platform/upload';
import { removeTeachRecordDetail } from '../operations';
import { doUploadV2, shareWith } from './commentUploads';
import { TeacherObjectivesInput } from './LessonTextInput';
import { TeacherCommentStudent } from './TeacherCommentStudent';
import { TeacherCommentStudentList } from './TeacherCommentStudentList';
import { TeacherParentEvalConentList } from './TeacherParentEvalConentList';
import { TeacherTeachScheduleDetailOnline } from './TeacherTeachScheduleDetailOnline';

jest.mock('@/platform/upload', () => ({ upload: jest.fn() }));

const server = fakeServer();
const navigation: Wire = { goBack: jest.fn(), open: jest.fn() };
let store: Wire;

/**
 * The start is in UTC. `periods: 0.45` comes out as 2700 seconds, so the lesson lasts from 06:00
 * to 06:45. `lastViewTime` lies between the values of `order_no_eval` below, 100 and 200, so that
 * one evaluation is old and one is new.
 */
const lesson = {
  teach_schedule_id: 'l1',
  teach_way: 2,
  teach_begin_time_GTM: '2024-03-05 06:00:00',
  periods: 0.45,
  lastViewTime: 150,
  tasks: [{ taskId: 't1', taskType: 1, resPackageID: 'p1' }],
};
const student: Wire = {
  teach_schedule_id: 'l1',
  teach_record_id: 'r1',
  order_no_eval: 100,
  attachments_khdp: [{ detail_id: 'a' }, { detail_id: 'b' }, { detail_id: 'c' }],
};
const overview = {
  schedule_info: lesson,
  student_teach_records: [student, { teach_record_id: 'r2', order_no_eval: 200 }, { teach_record_id: 'r3' }],
};
/**
 * Reads the store at each call, so that a test sees the state after the latest dispatch and not
 * the constants above.
 */
const stored = () => store.getState().teach.teacherTeachRecordDetails.data_list[0];
const attached = () => stored().student_teach_records[0].attachments_khdp.map((item: Wire) => item.detail_id);

/**
 * The async variant also runs promise callbacks between the timers. The uploads need that: each
 * pause begins only after awaited work.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const show = (Screen: ComponentType<Wire>, params: object) =>
  render(
    <Provider store={store}>
      <NavigationProvider frame={{ navigation, setHeader: jest.fn() }}>
        <Screen navigation={navigation} params={params} />
      </NavigationProvider>
    </Provider>,
  );

beforeEach(() => {
  // Two seconds before the last ten minutes ahead of the lesson, so that the first test can look
  // at both sides of that limit.
  jest.useFakeTimers({ now: Date.parse('2024-03-05T05:49:58Z') });
  // Forgets the calls but keeps implementations, which is why the batch tests set theirs again
  // before each test.
  jest.clearAllMocks();
  server.sent.length = 0;
  server.answers({ result: true, data: {} });
  store = memoryStore();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'u1', userInfo: { uid: 'u1', token: 't' } } });
  store.dispatch({ type: 'LOADED_TEACHER_TEACHOVERVIEW', data: overview });
});
afterEach(() => {
  // The toast is kept outside the screens, so one left over could be read by the next test's
  // `shownToast()`.
  Toast.hide();
  jest.useRealTimers();
});

test('an online lesson passes by itself from the countdown to the classroom and to the comments', async () => {
  await show(TeacherTeachScheduleDetailOnline, { teachRecordInfo: lesson });
  // It is now 05:49:59, so ten minutes and one second remain.
  await pass(1000);
  expect(screen.getByText('00:10:01')).toBeTruthy();
  expect(screen.getAllByText('编辑')).toHaveLength(2);

  // At exactly ten minutes before the start, the edit links give way to the button for the
  // classroom.
  await pass(1000);
  expect(screen.queryByText('编辑')).toBeNull();
  await press('进入课堂');
  await pass(700);
  expect(navigation.open.mock.lastCall.slice(0, 2)).toMatchObject([
    'VirtualClassRoomHome',
    {
      courseInfo: { id: 'p1' },
      channelName: 'l1',
      uid: 'u1',
      duration: 2700,
      beginTime: new Date('2024-03-05T06:00Z'),
    },
  ]);

  // This moves the clock without running the timers in between. The second that follows lets the
  // screen notice that the lesson has ended.
  jest.setSystemTime(Date.parse('2024-03-05T06:45:00Z'));
  await pass(1000);
  expect(screen.queryByText('进入课堂')).toBeNull();
  expect(screen.getByText('课后点评')).toBeTruthy();
});

test('refused goals stay in their editor; saved ones reach the lesson, and the editor closes', async () => {
  await show(TeacherObjectivesInput, { scheduleInfo: lesson });
  await fireEvent.changeText(screen.getByPlaceholderText('请填写学习目标'), '认识算盘');
  server.answers({ result: false, message: '课程已锁定' });
  await press('确定');
  // Longer than the 2000 ms within which a saved editor closes below, so a wrong close would have
  // happened by now.
  await pass(2500);
  expect(shownToast()?.content).toBe('课程已锁定');
  expect(navigation.goBack).not.toHaveBeenCalled();
  expect(screen.getByPlaceholderText('请填写学习目标')).toBeEnabled();

  server.answers({ result: true, data: {} });
  await press('确定');
  // Anything typed now would be lost when the screen closes.
  expect(screen.getByPlaceholderText('请填写学习目标')).toBeDisabled();
  await pass(2000);
  expect(stored().schedule_info.objectives).toBe('认识算盘');
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('an evaluation is new until the teacher has left the page', async () => {
  await show(TeacherParentEvalConentList, { teachRecordInfo: overview });
  // Only 200 is above the `lastViewTime` of 150; 100 is below it, and the third student has no
  // evaluation.
  expect(screen.getAllByText('新')).toHaveLength(1);
  await screen.unmount();
  // One more than the highest `order_no_eval`, 200.
  expect(stored().schedule_info.lastViewTime).toBe(201);
});

test('two removals that overlap take out the items that were meant', async () => {
  // All three calls start before the first is answered, and 'a' is named twice. A position worked
  // out too early would hit a neighbour once the list has shifted, and the repeated id must not
  // cost a further item.
  await Promise.all(['a', 'b', 'a'].map((id) => call(removeTeachRecordDetail(student, id))));
  expect(attached()).toEqual(['c']);
});

describe('a batch of three files', () => {
  const files: Wire = ['1.png', '2.png', '3.png'].map((name) => ({ name }));
  const uploads = jest.mocked(upload);
  const add = (to = student) => doUploadV2(to, files.length, Promise.resolve(files));
  beforeEach(() =>
    uploads.mockImplementation(async ({ file }: Wire): Promise<Wire> => {
      const reply = { result: true, attachment_info: { detail_id: file.name } };
      // The second file gets status 200 with a body that isn't JSON, so its upload fails only when
      // the answer is read.
      return { status: 200, body: file.name === '2.png' ? '<html>' : JSON.stringify(reply) };
    }),
  );

  test('goes one a second, past an unreadable answer, and is shared when it has ended', async () => {
    const shared = () => server.sent.filter(({ address }) => address.endsWith('AttachmentShare'));
    add();
    shareWith(student, ['r2']);
    // The uploads start at 0, 1000 and 2000 ms, so two have begun by now. The sharing waits in the
    // queue behind the whole batch.
    await pass(1999);
    expect(uploads).toHaveBeenCalledTimes(2);
    expect(shared()).toEqual([]);

    // The last millisecond starts the third upload. The mock answers at once, so the batch ends
    // and the sharing is sent within the same step.
    await pass(1);
    expect(uploads.mock.calls.map(([{ field }]) => field)).toEqual(['file[0]', 'file[1]', 'file[2]']);
    expect(attached()).toEqual(['a', 'b', 'c', '1.png', '3.png']);
    // The failure of the second file is reported only after the third was tried. The toast is
    // still there because sharing shows one only if it fails.
    expect(shownToast()?.content).toContain('(2/3)');
    expect(shared()[0]?.body).toEqual({ sourceTeachRecordID: 'r1', targetTeachRecordIDs: ['r2'] });
  });

  test('ends with the login', async () => {
    add();
    // Falls into the pause after the first file, so the logout has to stop the batch between two
    // uploads. The 3000 ms that follow would be enough for the other two.
    await pass(500);
    store.dispatch({ type: 'LOGGED_OUT' });
    await pass(3000);
    expect(uploads).toHaveBeenCalledTimes(1);
  });

  test("that was cut off by a switch doesn't hold up the next", async () => {
    const enter = (uid: string) => store.dispatch({ type: 'LOGGED_IN', data: { id: uid, userInfo: { uid } } });
    enter('here');
    // Only the first upload hangs, as a request does whose login has ended. If the next batch were
    // chained to it, it would never start.
    uploads.mockImplementationOnce(() => new Promise(() => {}));
    add();
    // Lets the hanging upload begin before the switch; otherwise its job would be dropped
    // unstarted and the count would be 3.
    await pass(1);
    enter('there');
    add();
    await pass(3000);
    // The one that hangs and the three of the second batch.
    expect(uploads).toHaveBeenCalledTimes(4);
  });

  test('shows what is still to come, also on a screen that opens later, until a logout', async () => {
    const [, other] = overview.student_teach_records;
    const comment = (to: Wire) => {
      const studentDetail = { ...to, teach_schedule_id: 'l1' };
      return show(TeacherCommentStudent, { studentDetail, allStudents: [], reload: jest.fn() });
    };
    // No upload ever ends, so the queue stands still at the first file of `student` while the
    // screens are looked at.
    uploads.mockImplementation(() => new Promise(() => {}));
    add();
    add(other);
    shareWith(student, ['r3']);
    const waits = await comment(other);
    // The batch for `other` is behind the first one, so none of its three files has started.
    expect(screen.getAllByText('等待上传')).toHaveLength(3);
    await waits.unmount();

    const runs = await comment(student);
    await pass(0);
    expect(screen.getByText('上传0%')).toBeTruthy();
    // The first of the three files is under way and no longer counts as waiting.
    expect(screen.getAllByText('等待上传')).toHaveLength(2);
    await runs.unmount();

    await show(TeacherCommentStudentList, { teachRecordInfo: overview });
    // Once for each of two students: `student` has one file under way and two waiting, `other` has
    // three waiting.
    expect(screen.getAllByText('还有3个文件待上传')).toHaveLength(2);
    expect(screen.getByText('图片和视频待同步')).toBeTruthy();
    // The same user logs in again with nothing awaited in between, so the queue must be emptied by
    // the logout itself; comparing users later would find no difference.
    await act(async () => {
      store.dispatch({ type: 'LOGGED_OUT' });
      store.dispatch({ type: 'LOGGED_IN', data: { id: 'u1', userInfo: { uid: 'u1', token: 't' } } });
      store.dispatch({ type: 'LOADED_TEACHER_TEACHOVERVIEW', data: overview });
    });
    expect(screen.getAllByText('立即点评')).not.toHaveLength(0);
    expect(screen.queryByText(/待上传|待同步/)).toBeNull();
  });
});
