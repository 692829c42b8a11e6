/*
 * Records what happens to students during a term: changing class, leaving a class, changing campus
 * and dropping out. Each save operation first checks that the student is still where the form
 * says, then changes the membership or account rows in place, and last calls note, which writes
 * the entry in studentChanges and gives the answer. presentOf decides what counts as a current
 * class for the list and for these checks.
 */
import type { Wire } from '@/core/types';
import { classes, classInfo, classMembers, lessonsOf, membersOf, type TeachClass, usedHours } from '../data/classes';
import { paymentsOf } from '../data/payments';
import { schools } from '../data/schools';
import { studentChanges } from '../data/studentChanges';
import { accountOf, studentItem, students } from '../data/students';
import { isCurrent, terms } from '../data/terms';
import { day, matching, type Operations, ok, page, refuse } from '../kit';
import { courseNameOf, membershipsOf, searched } from './students';

/**
 * A member who leaves is marked with this status and the row is kept, so membershipsOf still finds
 * it for the archive and the totals of hours.
 */
const LEFT = 3;

/** The student's classes in the current term. */
const presentOf = (StudentID: string) =>
  membershipsOf(StudentID).filter(
    ({ member, taught }) => member.Status !== LEFT && isCurrent(terms.get(taught.QuarterID)),
  );

/**
 * Gives undefined if the student has left the class or its term is no longer current, which the
 * callers treat as not being in it.
 */
const presentIn = (StudentID: string, classID: string) =>
  presentOf(StudentID).find(({ taught }) => taught.TeachClassID === classID);

/**
 * The description is reworked for display: the first space between two digits becomes a tilde, so
 * "18:00 19:30" turns into "18:00~19:30".
 */
function choiceOf(taught: TeachClass) {
  const { member_list: _, ...info } = classInfo(taught);
  const scheduled = lessonsOf(taught.TeachClassID);
  return {
    ...info,
    course_name: courseNameOf(taught),
    time_desc: taught.Description.replace(/(\d) (\d)/, '$1~$2'),
    is_contain_schedule: scheduled.length > 0,
    schedule_num: scheduled.length,
    schedule_finish_num: scheduled.filter((lesson) => lesson.held).length,
  };
}

function note(StudentID: string, ApplyTypeName: string, concerned: TeachClass[], { remark, filePath }: Wire) {
  // Two classes of the same course name it only once.
  const CourseName = [...new Set(concerned.map(courseNameOf))].join('、');
  studentChanges.save({ StudentID, ApplyTypeName, ApplyDateStr: day(), CourseName, remark, filePath });
  return ok();
}

export const operations: Operations = {
  'sso/StudentArchivesList': (body, me) =>
    page(
      searched(me, body)
        .filter((student) => accountOf(student).Status === 1)
        .map((student) => {
          const item = studentItem(student);
          return {
            Student: { ...item, student: { ...student, SchoolID: accountOf(student).campusID } },
            CourseList: presentOf(student.StudentID).map(({ member, taught }) => ({
              courseName: courseNameOf(taught),
              teachClassID: taught.TeachClassID,
              teachClassName: taught.TeachClassName,
              total: member.CourseNum,
              studyed: usedHours(member),
              class_info: choiceOf(taught),
            })),
          };
        }),
      body,
    ),
  'sso/StudentChangeClassList': ({ condition }) => {
    const school = students.get(condition.studentId)?.organization_id;
    // The choice covers the whole organisation of the student, not just one campus, and only
    // classes in the current term.
    const rows = classes.rows.filter((each) => each.organization_id === school && isCurrent(terms.get(each.QuarterID)));
    return page(matching(rows, condition.TeachClassName, 'TeachClassName').map(choiceOf), condition);
  },
  'sso/SaveStudentChangeCourse': (body) => {
    const { studentID: StudentID, newTeachClassID: TeachClassID } = body;
    const now = presentIn(StudentID, body.nowTeachClassID);
    const next = classes.get(TeachClassID);
    if (!now) return refuse('该学员已不在原班级中');
    // The optional chaining also refuses a class that doesn't exist, so next is known to be set
    // from here on.
    if (next?.Status !== 1) return refuse('转入班级已停用');
    if (presentIn(StudentID, TeachClassID)) return refuse('该学员已在转入班级中');
    // A class with 15 members and a maximum of 15 is full, as the student would be the sixteenth.
    if (membersOf(TeachClassID).length >= next.MaxStudents) return refuse('转入班级人数已满');
    // The remaining hours are moved to the new class, and so are the payments: they would be asked for again.
    const used = usedHours(now.member);
    classMembers.save({ TeachClassID, StudentID, JoinDate: day(), Status: 1, CourseNum: now.member.CourseNum - used });
    Object.assign(now.member, { Status: LEFT, CourseNum: used });
    const { SchoolID, QuarterID, CourseSpecialty } = next;
    // Payments are repointed in place, with campus, term and course as well, so that they agree
    // with the new class. Payments for the student's other classes stay as they are.
    for (const payment of paymentsOf(StudentID)) {
      if (payment.TeachClassID === body.nowTeachClassID)
        Object.assign(payment, { TeachClassID, SchoolID, QuarterID, CourseSpecialty });
    }
    return note(StudentID, '转班', [next], body);
  },
  'sso/SaveStudentOffClass': (body) => {
    const now = presentIn(body.studentId, body.classId);
    if (!now) return refuse('该学员已不在此班级中');
    now.member.Status = LEFT;
    return note(body.studentId, Number(body.type) === 2 ? '休学' : '退班', [now.taught], body);
  },
  'sso/SaveStudentChangeSchool': (body) => {
    const student = students.get(body.studentID);
    const next = schools.get(body.newSchoolID);
    if (!student) return refuse('该学员已被删除');
    // An unknown campus has no organisation and is refused here too.
    if (next?.organization_id !== student.organization_id) return refuse('只能转入本盟校的校区');
    if (accountOf(student).campusID !== body.nowSchoolID) return refuse('该学员已不在原校区');
    // The campus is kept on the account, not on the student. The memberships stay as they are; the
    // current classes are read only to name their courses in the note.
    accountOf(student).campusID = next.SchoolID;
    const present = presentOf(student.StudentID).map(({ taught }) => taught);
    return note(student.StudentID, '转校区', present, body);
  },
  'sso/SaveDropoutSchool': (body) => {
    const student = students.get(body.studentID);
    if (!student || accountOf(student).Status !== 1) return refuse('该学员已退学');
    // Collected before the loop, because presentOf leaves out members with the status LEFT and
    // would find nothing for the note afterwards.
    const present = presentOf(student.StudentID);
    for (const { member } of present) member.Status = LEFT;
    // Status 0 takes the student out of sso/StudentArchivesList and makes a second request to drop
    // out fail the check above.
    accountOf(student).Status = 0;
    return note(
      student.StudentID,
      '退学',
      present.map(({ taught }) => taught),
      body,
    );
  },
};
