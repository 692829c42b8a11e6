import type { Wire } from '../types';
import { teach } from './teach';

type State = ReturnType<typeof teach>;
const first = teach(undefined, { type: '' });
const play = (state: State, ...actions: [type: string, data: Wire][]) =>
  actions.reduce((now, [type, data]) => teach(now, { type, data }), state);

test.each([
  ['the next page is appended, without repeats', [1, 2], [1, 2, 3], 2],
  ['a page that brings nothing new still counts', [1, 2], [1, 2], 2],
  ['the same page again changes nothing', [1, 2, 2], [1, 2, 3], 2],
  ['the first page starts afresh', [1, 2, 1], [1, 2], 1],
])('lessons page by page: %s', (_what, pages, lessons, pageIndex) => {
  const last = lessons.at(-1)!;
  const rows = (page: number) => (page === 1 ? [1, 2] : [2, last]).map((id) => ({ teach_schedule_id: id }));
  const { allStudentTeachRecords } = play(
    first,
    ...pages.map((page): [string, Wire] => [
      'LOADED_STUDENT_TEACHRECORDS_ALL',
      { pageIndex: page, data_list: rows(page) },
    ]),
  );
  expect(allStudentTeachRecords).toEqual({ pageIndex, data_list: lessons.map((id) => ({ teach_schedule_id: id })) });
});

const pictures = (...ids: string[]) => ids.map((detail_id) => ({ detail_id }));
const overview = (id: string, more = {}) => ({
  schedule_info: { teach_schedule_id: id, lastViewTime: 5, ...more },
  student_teach_records: [
    { teach_record_id: 's1', teacher_khdp_status: 0, attachments_khdp: pictures('a', 'b') },
    { teach_record_id: 's2', teacher_khdp_status: 0 },
  ],
});
const opened = play(
  first,
  ['LOADED_TEACHER_TEACHOVERVIEW', overview('l1')],
  ['LOADED_TEACHER_TEACHOVERVIEW', overview('l2')],
);
const lessonsOf = (state: State) => state.teacherTeachRecordDetails.data_list as Wire[];

test('what the teacher has seen of the evaluations survives a reload of the lesson', () => {
  const [l2, l1] = lessonsOf(
    play(
      opened,
      ['POST_TEACHER_VIEW_PARENT_EVAL', { teachScheduleID: 'l1', lastViewTime: 100 }],
      ['LOADED_TEACHER_TEACHOVERVIEW', overview('l1', { objectives: 'new' })],
    ),
  );
  expect(l1.schedule_info).toMatchObject({ lastViewTime: 101, objectives: 'new' });
  expect(l2.schedule_info.lastViewTime).toBe(5);
});

const student = { teachScheduleID: 'l1', teachRecordId: 's1' };
const changed = (deleteIndex: number, id?: string) => ({
  ...student,
  deleteIndex,
  attachmentInfo: id ? pictures(id)[0] : null,
});

test.each<[string, string, Wire, object]>([
  ['a comment', 'POST_TEACHER_EVAL_CONTENT', { ...student, evalContent: '好' }, { teacher_evaluate_content: '好' }],
  ['a new picture', 'POST_TEACHER_ATTACHMENT_CHANGE', changed(-1, 'c'), { attachments_khdp: pictures('a', 'b', 'c') }],
  [
    'a picture that a reload has brought already',
    'POST_TEACHER_ATTACHMENT_CHANGE',
    changed(-1, 'b'),
    { attachments_khdp: pictures('a', 'b') },
  ],
  ['a removed picture', 'POST_TEACHER_ATTACHMENT_CHANGE', changed(0), { attachments_khdp: pictures('b') }],
])('%s shows on that student of that lesson only', (_what, type, data, expected) => {
  const [l1, l2] = lessonsOf(play(opened, [type, data]));
  expect(l1.student_teach_records[0]).toMatchObject({ ...expected, teacher_khdp_status: 1 });
  expect(l1.student_teach_records[0].order_no_khdp).toBeCloseTo(Date.now() / 1000, -1);
  expect(l1.student_teach_records[1]).toEqual(overview('l1').student_teach_records[1]);
  expect(l2).toEqual(overview('l2'));
});

test.each<[string, Wire, Wire, (state: State) => Wire[] | undefined]>([
  [
    'lesson of a student',
    'LOADED_STUDENT_TEACHRECORD_DETAIL',
    (teach_record_id: string) => ({ teach_record_id }),
    (state) => state.studentTeachRecordDetails.data_list.map((one) => one.teach_record_id),
  ],
  [
    'list of members',
    'LOADED_CLASS_MEMBERS',
    (id: string) => ({ data_info: { id } }),
    (state) => state.class_member_info_list?.map(({ id }) => id),
  ],
])('a %s that is opened again moves to the end, since only the last ones are saved', (_what, type, dataOf, idsIn) => {
  const state = play(first, ...['a', 'b', 'a'].map((id): [string, Wire] => [type, dataOf(id)]));
  expect(idsIn(state)).toEqual(['b', 'a']);
});

test("a parent's evaluation shows on the opened lesson", () => {
  const { studentTeachRecordDetails } = play(
    first,
    ['LOADED_STUDENT_TEACHRECORD_DETAIL', { teach_record_id: 'r1', teach_name: 'old' }],
    ['LOADED_STUDENT_TEACHRECORD_DETAIL', { teach_record_id: 'r1', teach_name: 'new' }],
    ['POST_STUDENTPARENT_EVAL_CONTENT', { teachRecordId: 'r1', evalContent: '好', options: ',有趣,清楚,' }],
  );
  expect(studentTeachRecordDetails.data_list).toEqual([
    expect.objectContaining({
      teach_name: 'new',
      parent_evaluate_content: '好',
      parent_evaluate_options: ['有趣', '清楚'],
    }),
  ]);
});

test('a finished exercise reaches the task that it names', () => {
  const lesson = { teach_record_id: 'r1', tasks: [{ taskId: 't1' }, { taskId: 't2' }] };
  const taskRecord = { teach_record_id: 'r1', TeachScheduleTaskID: 't2', LearnStatus: 2 };
  const opened = teach(undefined, { type: 'LOADED_STUDENT_TEACHRECORD_DETAIL', data: lesson });
  const done = teach(opened, { type: 'POST_STUDENT_COMPLETE_HOMEWORKTASK', data: taskRecord });
  expect(done.studentTeachRecordDetails.data_list[0]?.tasks).toEqual([{ taskId: 't1' }, { taskId: 't2', taskRecord }]);
});
