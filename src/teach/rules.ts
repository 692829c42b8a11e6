import type { LessonTask, StudentTeachRecord } from '@/core/store/teachRecords';
import { sameValue } from '@/core/utils/values';

/** Compares character codes, so that the order doesn't depend on the device's language. */
const descending = (students: StudentTeachRecord[], keyOf: (student: StudentTeachRecord) => string) =>
  [...students].sort((a, b) => Number(keyOf(a) < keyOf(b)) - Number(keyOf(a) > keyOf(b)));

export const nameOf = (student: StudentTeachRecord) => student.student_info?.chinese_name ?? '';

/** Students without a comment first, then by the latest comment. */
export const byComment = (students: StudentTeachRecord[] = [], { withName = false } = {}) =>
  descending(students, (student) =>
    Number(student.teacher_khdp_status)
      ? `0_${student.order_no_khdp ?? 0}${withName ? `_${nameOf(student)}` : ''}`
      : `1_${nameOf(student)}`,
  );

/** Students whose parents haven't evaluated the lesson first, then by the latest evaluation. */
export const byEvaluation = (students: StudentTeachRecord[] = []) =>
  descending(students, (student) => (student.order_no_eval ? `0_${student.order_no_eval}` : `1_${nameOf(student)}`));

export const hasComment = ({ teacher_evaluate_content = '', attachments_khdp = [] }: Partial<StudentTeachRecord>) =>
  teacher_evaluate_content.trim() !== '' || attachments_khdp.length > 0;

export const coursewareOf = (tasks: LessonTask[] = []) => tasks.find((task) => sameValue(task.taskType, 1));
export const exercisesOf = (tasks: LessonTask[] = []) => tasks.filter((task) => sameValue(task.taskType, 2));
export const isDone = (task: LessonTask) => sameValue(task.taskRecord?.LearnStatus, 2);

/** The types of exercises in their order; others aren't listed. */
const units = [
  [1, 'teach.words'],
  [2, 'teach.dialog'],
  [3, 'teach.sentences'],
  [7, 'teach.picture_speak'],
  [6, 'teach.reading_aloud'],
  [5, 'teach.dictation'],
  [0, 'teach.all'],
] as const;

export const exerciseGroups = (tasks?: LessonTask[]) =>
  units
    .map(([unitType, icon]) => ({
      unitType,
      icon,
      tasks: exercisesOf(tasks).filter((task) => sameValue(task.supportUnitType, unitType)),
    }))
    .filter((group) => group.tasks.length > 0);

/** A student counts as soon as any task of the course unit is done. */
export const whoDid = (exercise: LessonTask, students: StudentTeachRecord[] = []) =>
  students.filter(({ tasks = [] }) =>
    tasks.some((task) => isDone(task) && sameValue(task.courseInfo?.id, exercise.courseInfo?.id)),
  );
