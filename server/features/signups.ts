/*
 * Covers signing up for classes, on-the-spot registrations and the making up of missed lessons. An
 * attendance record moves from missed (StudentStatus 1 or 3) to made up (4), and makeUps remembers
 * the teacher and day under the same id. The make-up list joins that state with the lesson, class
 * and student. Both ways of entering a make-up test isMissed first and then go through makeUp, so
 * a record is not made up twice.
 */
import type { Wire } from '@/core/types';
import {
  type Attendance,
  attendance,
  attendanceID,
  classInfo,
  type Lesson,
  lessons,
  lessonsOf,
  membersOf,
  type TeachClass,
} from '../data/classes';
import { courseBy } from '../data/courses';
import { schoolID } from '../data/organisations';
import { staffOf, type User, users } from '../data/people';
import { placesOf, schools, visibleTo } from '../data/schools';
import { isCurrent, terms } from '../data/terms';
import { fail, guid, idsOf, matching, NO_ID, type Operations, ok, page, refuse, table } from '../kit';
import { picture } from '../pages/pictures';
import { found } from './classes';

const ON_THE_SPOT: [name: string, Sex: number, course: string, org: string][] = [
  ['林沐阳', 1, 'C01', 'xixi'],
  ['许知夏', 2, 'C04', 'xixi'],
  ['上官若曦', 2, 'C06', 'xixi'],
  ['傅景行', 1, 'C03', 'xixi'],
  ['夏语桐', 2, 'C01', 'xixi'],
  ['罗一帆', 1, 'C01', 'jinguan'],
];

/**
 * The phone endings are spaced by 37 from 2100, so the third entry (index 2) ends in 2174.
 * StudentId is NO_ID because these people are not linked to a student record.
 */
const spotStudents = table('spotId', () =>
  ON_THE_SPOT.map(([StudentName, Sex, CourseSpecialty, org], index) => ({
    spotId: guid(`spot/${StudentName}`),
    id: guid(`spot/${StudentName}`),
    StudentId: NO_ID,
    StudentName,
    Sex,
    MobilePhone: `1370571${2100 + index * 37}`,
    CourseSpecialty,
    Course: courseBy(CourseSpecialty)?.courseName,
    organization_id: schoolID(org),
  })),
);

/** The teacher and day with which a missed lesson was made up, by the id of its attendance record. */
const makeUps = table<{ id: string; TeacherID: string; date: string }>('id', () => []);

/**
 * Accepts undefined, so a lookup can be passed in directly; a missing record counts as not missed.
 * For the compiler it also narrows the value to an existing record.
 */
const isMissed = (mark?: Attendance): mark is Attendance => mark?.StudentStatus === 1 || mark?.StudentStatus === 3;

/**
 * Both steps belong together: the status takes the record out of the missed ones, and the saved
 * row is what makeUpRecord shows as teacher and date.
 */
function makeUp(mark: Attendance, { TeacherID, date }: Wire) {
  mark.StudentStatus = 4;
  makeUps.save({ id: mark.id, TeacherID, date });
}

function makeUpRecord(mark: Attendance, lesson: Lesson, taught: TeachClass) {
  const student = users.get(mark.StudentID);
  // Until the lesson is made up there is no such row, so the record shows the lesson's own teacher
  // and an empty CheckinDate.
  const done = makeUps.get(mark.id);
  return {
    studentInfo: {
      id: mark.StudentID,
      realName: student?.realname ?? '',
      gender_name: student?.gender === 1 ? '男' : '女',
      mobile: student?.phone_full ?? '',
    },
    TeachClassScheduleInfo: {
      TeachScheduleID: lesson.TeachScheduleID,
      SchoolName: schools.get(taught.SchoolID)?.SchoolName,
      CourseLevelName: taught.CourseLevelName,
      TeachClassName: taught.TeachClassName,
      ClassDate: lesson.date,
      Times: `${lesson.start}-${lesson.end}`,
    },
    TeachRecordID: mark.id,
    TeacherId: done?.TeacherID ?? lesson.TeacherID,
    Status: mark.StudentStatus,
    CheckinDate: done?.date ?? '',
  };
}

function makeUpList(search: Wire, me: User) {
  const { SchoolID, QuarterID, TeachClassName, CourseLevel, BeginDate, EndDate, TeacherID } = search;
  // A positive Status selects that one; 0 or none selects the missed and the made-up records
  // together.
  const statuses = search.Status > 0 ? [Number(search.Status)] : [1, 3, 4];
  // CourseLevel can hold either a level or a course code, so it is compared with both fields of
  // the class.
  const taughtIn = found({ SchoolID, QuarterID, TeachClassName }, me).filter(
    (taught) => !CourseLevel || [taught.CourseLevel, taught.CourseSpecialty].includes(CourseLevel),
  );
  // A record is dropped if its lesson is gone or its class is not among those found for this user.
  // The teacher filter runs on the finished rows, because after a make-up TeacherId is the teacher
  // who gave it, not the one of the lesson.
  const rows = attendance.rows
    .filter((mark) => statuses.includes(mark.StudentStatus))
    .flatMap((mark) => {
      const lesson = lessons.get(mark.TeachScheduleID);
      const taught = taughtIn.find((each) => each.TeachClassID === lesson?.TeachClassID);
      // Both dates are inclusive, and EndDate is looked at only when BeginDate is given.
      const isInTime = lesson && (!BeginDate || (BeginDate <= lesson.date && lesson.date <= EndDate));
      return isInTime && taught ? makeUpRecord(mark, lesson, taught) : [];
    })
    .filter((row) => !TeacherID || row.TeacherId === TeacherID)
    .filter((row) => matching([row.studentInfo], search.NameOrPhone, 'realName', 'mobile').length)
    .sort((a, b) => b.TeachClassScheduleInfo.ClassDate.localeCompare(a.TeachClassScheduleInfo.ClassDate));
  return page(rows, search);
}

/** A class in the format of the sign-up. */
function applyClass(taught: TeachClass): Wire {
  const scheduled = lessonsOf(taught.TeachClassID);
  // The class description is expected as weekday, start and end with spaces between: '周六 09:00
  // 10:30' becomes '周六 09:00 ~ 10:30'. With fewer than three parts, or with no lessons scheduled,
  // time_desc stays empty.
  const [weekday, start, end] = taught.Description.split(' ');
  return {
    ...classInfo(taught),
    maxStudents: taught.MaxStudents,
    time_desc: scheduled.length && end ? `${weekday} ${start} ~ ${end}` : '',
    is_contain_schedule: scheduled.length > 0,
    schedule_num: scheduled.length,
    schedule_finish_num: scheduled.filter((lesson) => lesson.held).length,
  };
}

function applyClassList(search: Wire, me: User) {
  const { CourseLevel, SchoolIDs, TeacherIDs, TimeSolt, RealName } = search;
  // A part of the name is enough. Members whose user record is missing do not match.
  const hasStudent = (taught: TeachClass) =>
    membersOf(taught.TeachClassID).some((member) => users.get(member.StudentID)?.realname.includes(RealName));
  // The student search looks only at classes of a current term. The time filter has to follow
  // applyClass, as it compares the end of the time_desc built there.
  const rows = found({ CourseLevel, SchoolIDs, TeacherID: idsOf(TeacherIDs) }, me)
    .filter((taught) => !RealName || (isCurrent(terms.get(taught.QuarterID)) && hasStudent(taught)))
    .map(applyClass)
    .filter((row) => !TimeSolt || row.time_desc.endsWith(TimeSolt));
  const teachers = staffOf(me.organization_id).map((user) => ({ value: user.uid, label: user.realname }));
  // The typed class name is also looked for in the school and teacher names, and the options do
  // not depend on the search.
  return page(matching(rows, search.TeachClassName, 'class_name', 'school_name', 'teacher_name'), search, {
    all_school_list: placesOf(me).map((school) => ({
      school,
      school_course_list: school.courses.map((CourseSpecialty) => ({ CourseSpecialty })),
    })),
    all_teacher_list: { Data: { data: { data_list: teachers } } },
  });
}

export const operations: Operations = {
  'User/StudentApplyClassList': applyClassList,
  'Other/getCurrentOrgQR': (_body, me) => ok({ data: { imagePath: picture('qr', `signup/${me.organization_id}`) } }),
  'SSO/SpotStudentList': (search, me) => {
    // visibleTo comes first, so the later filters work only on registrations this user may see.
    const rows = visibleTo(spotStudents.rows, me).filter(
      (row) => !search.CourseSpecialty || row.CourseSpecialty === search.CourseSpecialty,
    );
    return page(matching(matching(rows, search.StudentName, 'StudentName'), search.MobilePhone, 'MobilePhone'), search);
  },
  'SSO/DeleteSpotStudent': ({ spotId }) =>
    spotStudents.get(spotId) ? spotStudents.remove(spotId) : fail('该报名信息已被删除'),
  'SSO/MakeUpLessonsList': makeUpList,
  'SSO/SetLessonsStudent': (sent) => {
    const mark = attendance.get(sent.TeachRecordID);
    // Also refuses an id without a record, and lets the lines below use mark as existing.
    if (!isMissed(mark)) return refuse('该课次已补课');
    // Making up on the day of the lesson itself is allowed; only an earlier day is refused.
    if (sent.date < (lessons.get(mark.TeachScheduleID)?.date ?? '')) return refuse('补课时间不能早于上课时间');
    makeUp(mark, sent);
    return ok();
  },
  'SSO/MakeLessons': (sent) => {
    // An attendance id is built from the lesson and the student, so one student can make up
    // several lessons in one request.
    const marks = idsOf(sent.SchedulIds).map((id) => attendance.get(attendanceID(id, sent.StudentId)));
    // Tested for the whole list before anything changes: with three lessons of which one was
    // attended, none is marked. An empty list passes and changes nothing.
    if (!marks.every(isMissed)) return fail('所选课次中有无需补课的课次');
    for (const mark of marks) makeUp(mark, sent);
    return ok();
  },
};
