/*
 * Checks the sorting, grouping and completion rules for lessons, and which field of an evaluation
 * is reported as missing first. The helpers build records with just the fields that a rule reads,
 * and results are mostly compared by student name.
 */
import type { Wire } from '@/core/types';
import { byComment, byEvaluation, exerciseGroups, nameOf, whoDid } from './rules';
import { missingIn, noEvaluation } from './student/evaluationLevels';

const student = (chinese_name: string, more = {}): Wire => ({ student_info: { chinese_name }, ...more });
const commented = (name: string, order_no_khdp: number) => student(name, { teacher_khdp_status: 1, order_no_khdp });

test('who waits for a comment comes first, then the latest comment', () => {
  const students = [commented('C', 200), student('Al'), commented('D', 200), student('Bo'), commented('E', 300)];
  // The keys are 1_Bo, 1_Al, 0_300 and twice 0_200, sorted downwards. C and D tie and keep their
  // input order; with names, 0_200_D goes before 0_200_C.
  expect(byComment(students).map(nameOf)).toEqual(['Bo', 'Al', 'E', 'C', 'D']);
  expect(byComment(students, { withName: true }).map(nameOf)).toEqual(['Bo', 'Al', 'E', 'D', 'C']);
});

test('students without an evaluation come first, then the latest one', () => {
  const students = [student('A', { order_no_eval: 100 }), student('B', { order_no_eval: 200 }), student('C')];
  expect(byEvaluation(students).map(nameOf)).toEqual(['C', 'B', 'A']);
});

test('exercises stand by kind, without courseware and kinds that have no place', () => {
  const tasks: Wire = [0, 4, 7, 1].map((supportUnitType) => ({ taskType: 2, supportUnitType }));
  const groups = exerciseGroups([...tasks, { taskType: 1, supportUnitType: 2 }]);
  // Type 4 has no place in the order and drops out. The task of type 2 is courseware, so it forms
  // no group either.
  expect(groups.map(({ unitType }) => unitType)).toEqual([1, 7, 0]);
});

test('a student counts for an exercise when any task of its unit is done', () => {
  const task = (id: string, LearnStatus: number): Wire => ({ courseInfo: { id }, taskRecord: { LearnStatus } });
  const students = [
    student('A', { tasks: [task('u1', 1), task('u1', 2)] }),
    student('B', { tasks: [task('u1', 1), task('u2', 2)] }),
  ];
  expect(whoDid(task('u1', 0), students).map(nameOf)).toEqual(['A']);
});

// Each row fills one more field than the rule has asked for so far. A single space passes as text,
// and the network score is asked for only online.
test.each([
  [{}, true, 'PleaseTeacherScore'],
  [{ teacherStar: 3 }, true, 'Please_fill_in_the_content'],
  [{ teacherStar: 3, commentRemark: ' ' }, true, 'PleaseCoursewareScore'],
  [{ teacherStar: 3, commentRemark: '好', coursewareStar: 1 }, true, 'PleaseNetworkScore'],
  [{ teacherStar: 3, commentRemark: '好' }, false, undefined],
])('an evaluation %j, online: %s, lacks %s', (values, online, key) => {
  expect(missingIn({ ...noEvaluation, ...values }, online)?.[1]).toBe(key);
});
