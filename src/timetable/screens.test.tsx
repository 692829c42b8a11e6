/*
 * Tests timetable screens from the outside: a test renders a screen, presses what a user would
 * see, and checks the text on screen and the requests sent. A staged app, new for each test, takes
 * the place of server and navigation. It lists the requests in the order they were sent, and the
 * test decides when one is answered, refused or lost, which makes late and failed replies
 * reproducible. Answers are addressed by index, so the tests depend on the order of requests.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { DialogHost } from '@/common/dialog';
import { stage } from '@/common/testing';
import type { Wire } from '@/core/types';
import { ClassScheduleSearch, ClassTimeManage, NewStudentCommunication, RollCall, TeacherComment } from './screens';

let app: ReturnType<typeof stage>;
const open = (Screen: ComponentType<Wire>, params?: object) =>
  render(
    <>
      <Screen navigation={app.navigation} params={params} />
      <DialogHost />
    </>,
    { wrapper: app.wrapper },
  );
/**
 * Presses the first match when a text occurs more than once. The async act lets promises started
 * by the press settle before the test goes on.
 */
const press = (text: string) => act(async () => void fireEvent.press(screen.getAllByText(text)[0]!));
/**
 * The default index is worked out at each call, so it means the latest request at that moment.
 */
const answer = (data: object, at = app.sent.length - 1) => app.grant(at, data);

beforeEach(() => {
  jest.useFakeTimers();
  app = stage();
});
afterEach(() => jest.useRealTimers());

test('no comment opens before the stored ones have come, and each score goes back where it came from', async () => {
  await open(TeacherComment, { TeachClassInfo: { schedule_id: 'l1' } });
  await answer({ data_list: [{ StudentID: 's1', RealName: '王梓萱', TeachRecordID: 'r1' }] });
  await press('王梓萱');
  // A refused load must not count as an empty one: the next press opens no dialog, and a third
  // request goes out.
  await answer({ result: false, message: '服务器繁忙' });
  await press('王梓萱');
  expect(screen.queryByText('学员王梓萱')).toBeNull();
  expect(app.sent.map(({ body }) => body)).toEqual([{ scheduleID: 'l1' }, { scheduleId: 'l1' }, { scheduleId: 'l1' }]);

  // The three scores differ, so swapped fields would show. Options that can't be parsed go back as
  // an empty list.
  const stored = {
    student_info: { id: 's1' },
    teacher_evaluate_content: '很专注',
    parent_evaluate_teacherScore: 5,
    parent_evaluate_networkScore: 4,
    parent_evaluate_coursewareScore: 3,
    parent_evaluate_options: 'no JSON',
  };
  // Of two stored comments for one student the first counts: its text is the one sent back.
  await answer({ data_list: [stored, { ...stored, teacher_evaluate_content: '第二条' }] });
  await press('王梓萱(已点评)');
  // This row maps to evalNetworkScore, which goes from 4 to 2 while 5 and 3 stay as stored.
  await fireEvent.press(screen.getByLabelText('课堂表现2星'));
  await press('保存');
  expect(app.sent.at(-1)!.body).toEqual({
    teachRecordID: 'r1',
    evalContent: '很专注',
    evalTeacherScore: 5,
    evalNetworkScore: 2,
    evalCoursewareScore: 3,
    options: '[]',
  });
});

test('after a lost response, the roll is read again before it can be changed, and keeps the marks', async () => {
  const rollOf = (...statuses: number[]) => ({
    data_list: statuses.map((StudentStatus, at) => ({ StudentID: `s${at}`, RealName: 'ab'[at], StudentStatus })),
  });
  const tick = (box: string) => act(async () => void fireEvent.press(screen.getByLabelText(box)));
  const sentMarks = () => app.sent.at(-1)!.body.StudentRecordList.map(({ Status }: Wire) => Status);
  await open(RollCall, { TeachClassInfo: { schedule_id: 'l1', isEdit: true } });
  await answer(rollOf(0, 0));
  await tick('a 上课');
  await tick('b 请假');
  await press('保存并提交');
  await app.lose(1);
  // This tick leads to a new read instead of a change. The reply says 2 for a and 0 for b, yet b's
  // unsaved mark 1 survives, so the second save sends 2 and 1.
  await tick('a 缺勤');
  // Only the first student was saved.
  await answer(rollOf(2, 0));
  expect(screen.getByText('已记上课学生不可以再更改状态')).toBeTruthy();
  await press('保存并提交');
  await press('仍要提交');
  expect(sentMarks()).toEqual([2, 1]);
});

test('a conversation names who held it, and stays open when its save is refused', async () => {
  const callback = jest.fn();
  const record = { RecordID: 'c1', RecordDate: '2026-03-01', InfoContent: '续费', Teacher: '陈思涵', IsEditor: 1 };
  const data = { ...record, StudentID: { value: 's1', label: '王梓萱' }, CommonImg: '' };
  await open(NewStudentCommunication, { mode: 'view', callback, data });
  expect(screen.getByText('陈思涵')).toBeTruthy();
  await press('编辑');
  await press('保存');
  expect(app.sent[0]!.body).toMatchObject({ RecordID: 'c1', StudentID: 's1', CommonImg: '[]' });
  await answer({ result: false, message: '记录已锁定' });
  expect(screen.getByText('记录已锁定')).toBeTruthy();
  // Neither the callback nor goBack has run, so the caller isn't told of a save that failed.
  expect([callback.mock.calls, app.navigation.goBack.mock.calls]).toEqual([[], []]);
});

test('a time slot joins its section only once the server has taken it', async () => {
  await open(ClassTimeManage);
  await answer({ data_list: [] });
  const add = async () => {
    await fireEvent.press(screen.getByLabelText('添加幼儿园上课时间'));
    // Fake timers stand still, so the test itself has to let this half second pass before it
    // confirms.
    await act(async () => void jest.advanceTimersByTime(500));
    await press('确定');
  };
  await add();
  expect(app.sent.at(-1)!.body).toEqual({ timeType: 2, timeStart: '08:00', timeEnd: '09:00' });
  await answer({ result: false, message: '时间段重叠' });
  expect(screen.getByText('时间段重叠')).toBeTruthy();
  expect(screen.queryByText('08:00~09:00')).toBeNull();
  await add();
  await answer({ result: true, timeId: '9' });
  expect(screen.getByText('08:00~09:00')).toBeTruthy();
  expect(screen.getAllByText('您还未设置上课时间喔～')).toHaveLength(1);
});

test("the week's grid shows the lessons of the latest choice only", async () => {
  await open(ClassScheduleSearch);
  // Opening sends request 0 for the choice lists, 1 for the course tree and 2 for the time slots.
  // The lists are answered last, because the lessons are asked for only after them.
  await answer({ data_list: [] }, 1);
  await answer({ data_list: [{ TimeId: '1', TimeStart: '08:30', TimeEnd: '10:00', TimeType: 1 }] }, 2);
  await answer(
    {
      all_school_list: [{ school: { SchoolID: 's', SchoolName: '文三', Type: 1 } }],
      all_teacher_list: [
        { value: 'x', label: '' },
        { value: 't', label: '陈思涵', school_ids: 's' },
      ],
    },
    0,
  );
  await press('按老师');
  const always = { pageIndex: 1, pageSize: 999, CourseLevel: '', isOnlyConditionList: 2 };
  expect(app.sent.slice(3).map(({ body }) => body.condition)).toEqual([
    { ...always, SchoolIDs: 's', TeacherID: null },
    { ...always, CourseSpecialty: '', SchoolIDs: '', TeacherID: 't' },
  ]);
  const lesson = { weekStr: '周六', BeginTimeStr: '08:30', EndTimeStr: '10:00', school_id: 's' };
  // Request 4 belongs to the latest choice and is answered first; the late reply to 3 must not
  // replace its lessons.
  await answer({ data_list: [{ ...lesson, room_name: '她的教室' }] }, 4);
  await answer({ data_list: [{ ...lesson, room_name: '别人的教室' }] }, 3);
  expect(screen.getByText('她的教室')).toBeTruthy();
  expect(screen.queryByText('别人的教室')).toBeNull();
});
