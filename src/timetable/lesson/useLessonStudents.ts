import { useEffect, useState } from 'react';
import { useLoaded } from '@/common/hooks';
import { GetTeacherScheduleStudentList } from '@/core/actions/teach';
import { call } from '@/core/operation';
import type { Wire } from '@/core/types';
import { jsonList } from '@/core/utils/values';
import { apiTeacherCommentRecord } from '../operations';
import type { ClassPhoto, ScheduleStudent, TeacherScheduleLesson } from './lesson';

const apiStudentList = (scheduleID: string) => call(GetTeacherScheduleStudentList({ scheduleID }));

export const useLessonStudents = ({ schedule_id }: TeacherScheduleLesson) => useLoaded(apiStudentList, schedule_id);

/** A teacher's comment on a student. Without a text the student has no comment yet. */
export interface Comment {
  totalScore?: number;
  performanceScore?: number;
  assignmentScore?: number;
  comment?: string;
  photos: ClassPhoto[];
}

export const scores = [
  { name: 'totalScore', label: '综合评分', missing: '请选择综合评分' },
  { name: 'performanceScore', label: '课堂表现', missing: '请选择课堂表现评分' },
  { name: 'assignmentScore', label: '作业成绩', missing: '请选择作业成绩评分' },
] as const;

export type CommentRow = ScheduleStudent & Comment;

const commentOf = (record: Wire = {}): Comment => ({
  totalScore: record.parent_evaluate_teacherScore,
  performanceScore: record.parent_evaluate_networkScore,
  assignmentScore: record.parent_evaluate_coursewareScore,
  comment: record.teacher_evaluate_content,
  photos: jsonList(record.parent_evaluate_options),
});

/** Loads the students of a lesson, then their comments. */
export function useLessonComments(lesson: TeacherScheduleLesson) {
  const students = useLessonStudents(lesson);
  const records = useLoaded((came) => came && call(apiTeacherCommentRecord(lesson.schedule_id)), students.reply);
  /** Comments saved since the records were loaded. */
  const [written, setWritten] = useState<Record<string, Comment>>({});
  // biome-ignore lint/correctness/useExhaustiveDependencies: new records hold what was written
  useEffect(() => setWritten({}), [records.reply]);
  const rows = students.rows.map(
    (student: ScheduleStudent): CommentRow => ({
      ...student,
      ...(written[student.StudentID] ??
        commentOf(records.reply?.rows.find(({ student_info }) => student_info?.id === student.StudentID))),
    }),
  );
  const failed = students.failed || records.failed;
  const loading = !failed && (records.loading || !records.reply);
  const { reload, renew } = students.reply ? records : students;
  return {
    rows,
    failed,
    loading,
    /**
     * Until the comments are loaded, a student who seems to have none may have one: an empty form would overwrite it.
     */
    outdated: failed || loading,
    message: students.message ?? records.message,
    reload,
    retry: reload,
    renew,
    keep: ({ StudentID }: ScheduleStudent, comment: Comment) => setWritten((all) => ({ ...all, [StudentID]: comment })),
  };
}
