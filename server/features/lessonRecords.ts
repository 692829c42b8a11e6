/*
 * Answers requests about what was recorded for a lesson: attendance, a description and the
 * teacher's comments on students. Lessons, attendance rows and comments are separate tables joined
 * by ids; a comment carries the id of the attendance row it is about. Attendance therefore has to
 * come first: saving it marks the lesson as held, which the description requires, and creates the
 * row without which a comment is refused. Saving a comment also writes it into the student's
 * record in the teaching data.
 */
import type { Wire } from '@/core/types';
import {
  type Attendance,
  attendance,
  attendanceID,
  classes,
  type Lesson,
  lessons,
  membersOf,
  usedHours,
} from '../data/classes';
import { lessonComments, lessonPhotos } from '../data/lessonRecords';
import { users } from '../data/people';
import { attachment, recordsOf, taughtLessons } from '../data/teaching';
import { day, matching, type Operations, ok, page, refuse } from '../kit';
import { found, lessonItem } from './schedules';

const rollOf = (lessonID: string) => attendance.rows.filter(({ TeachScheduleID }) => TeachScheduleID === lessonID);

/** A lesson with the counts of what its teacher has recorded. */
function recordItem(lesson: Lesson): Wire {
  // Description holds a JSON array as text, so an empty one is read as '[]' and counts 0 options.
  // The names and phones of the class are joined into one text each, which lets the list search
  // cover all members at once; a member without a user adds an empty piece.
  const item = lessonItem(lesson);
  const roll = rollOf(lesson.TeachScheduleID);
  const members = membersOf(lesson.TeachClassID).map(({ StudentID }) => users.get(StudentID));
  return {
    ...item,
    TeachStatus: lesson.held ? 1 : 0,
    studentNum: members.length,
    study_list: roll.map(({ StudentID, StudentStatus }) => ({ StudentID, Status: StudentStatus })),
    optionsCount: JSON.parse(item.Description || '[]').length,
    CommentCount: roll.filter(({ id }) => lessonComments.get(id)).length,
    names: members.map((user) => user?.realname).join(),
    phones: members.map((user) => user?.phone_full).join(),
  };
}

/** The fields of the request, with the fields of the lesson that they search. */
const SEARCHED = { StudentName: 'names', Telephone: 'phones', TeachName: 'teacher_name', TeachClassName: 'class_name' };

/**
 * A student without an attendance row gets status 0, which is not in the list, so a lesson without
 * a roll does not count as missed.
 */
const wasMissed = (lesson: Lesson, student: string) =>
  [1, 3].includes(attendance.get(attendanceID(lesson.TeachScheduleID, student))?.StudentStatus ?? 0);

export const operations: Operations = {
  'Course/TeachClassScheduleListNew': (body: Wire, me) => {
    // These two are taken out of the condition because they are applied below. StudentId takes
    // precedence: when it is set, the date limit is not used.
    const { BeginTimeEnd, StudentId, ...condition } = body;
    // With a student, the request is for the lessons that they can make up.
    const wanted = found(condition, me).filter((lesson) =>
      StudentId ? wasMissed(lesson, StudentId) : lesson.date <= (BeginTimeEnd || day()),
    );
    // The searches need the finished rows, since names and phones are put together in recordItem.
    // Each search narrows what the last one left, so a row has to pass them all.
    let rows = wanted.reverse().map(recordItem);
    for (const [asked, field] of Object.entries(SEARCHED)) rows = matching(rows, body[asked], field);
    return page(rows, body);
  },
  'teach/GetTeacherScheduleStudentList': ({ scheduleID }) =>
    page(
      membersOf(lessons.get(scheduleID)?.TeachClassID).map((member) => {
        // The id can be worked out before any attendance is saved. The client gets it as
        // TeachRecordID and sends it back with a comment.
        const id = attendanceID(scheduleID, member.StudentID);
        return {
          StudentID: member.StudentID,
          RealName: users.get(member.StudentID)?.realname,
          icon: users.get(member.StudentID)?.icon,
          SurplusCourseNum: member.CourseNum - usedHours(member),
          StudentStatus: attendance.get(id)?.StudentStatus ?? 0,
          TeachRecordID: id,
        };
      }),
    ),
  'teach/SaveTeacherScheduleStudents': ({ StudentRecordList, TeachScheduleID }: Wire) => {
    const lesson = lessons.get(TeachScheduleID);
    if (!lesson || !classes.get(lesson.TeachClassID)) return refuse('该课次已被删除');
    for (const { StudentID, StudentStatus } of StudentRecordList) {
      // The same lesson and student give the same id again, so comments stored under it still
      // belong to the row after the roll is corrected. The status becomes a number because
      // wasMissed compares strictly: '3' would not be found in [1, 3].
      const id = attendanceID(TeachScheduleID, StudentID);
      attendance.save({ id, TeachScheduleID, StudentID, StudentStatus: Number(StudentStatus) });
    }
    // From here on the lesson is listed with TeachStatus 1 and SaveScheduleDescription accepts it.
    lesson.held = true;
    return ok();
  },
  'Course/SaveScheduleDescription': ({ TeachScheduleID, Description }) => {
    if (!lessons.get(TeachScheduleID)?.held) return refuse('请先记上课');
    lessonPhotos.save({ TeachScheduleID, Description });
    return ok();
  },
  'XueTang/GetTeachStudentRecordByScheduleId': ({ scheduleId }) =>
    page(
      rollOf(scheduleId).map(({ id, StudentID }) => ({ ...lessonComments.get(id), student_info: { id: StudentID } })),
    ),
};

/**
 * Marks the attachments that come from lesson comments, so that addToRecord can tell them from the
 * others in a record.
 */
const FROM_TIMETABLE = 'timetable/';

/** The student and the family read the comment in their record of the lesson. */
function addToRecord({ TeachScheduleID, StudentID }: Attendance, { evalContent, options }: Wire) {
  // Without a matching lesson or record nothing is written here, and saveLessonComment still
  // stores the comment.
  const lesson = taughtLessons().find(({ id }) => id === TeachScheduleID);
  const record = lesson && recordsOf(lesson).find((one) => one.StudentID === StudentID);
  if (!record) return;
  record.teacher_evaluate_content = evalContent;
  record.order_no_khdp = Math.round(Date.now() / 1000);
  // Replaces the earlier timetable attachments and keeps the rest. A comment saved with two
  // pictures and then again with one leaves one, not three.
  record.attachments_khdp = [
    ...record.attachments_khdp.filter(({ detail_id }) => !detail_id.startsWith(FROM_TIMETABLE)),
    ...JSON.parse(options || '[]').map(({ fullUrl }: Wire) => attachment(FROM_TIMETABLE + fullUrl, 1, fullUrl)),
  ];
}

/** A teacher's comment on a student. It is sent to the path for parents' evaluations. */
export function saveLessonComment(sent: Wire) {
  const attended = attendance.get(sent.teachRecordID);
  if (!attended) return refuse('该学员本次课还没有考勤记录');
  addToRecord(attended, sent);
  lessonComments.save({
    id: sent.teachRecordID,
    teacher_evaluate_content: sent.evalContent,
    parent_evaluate_teacherScore: sent.evalTeacherScore,
    parent_evaluate_networkScore: sent.evalNetworkScore,
    parent_evaluate_coursewareScore: sent.evalCoursewareScore,
    parent_evaluate_options: sent.options,
  });
  return ok();
}
