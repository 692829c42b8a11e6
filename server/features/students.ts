/*
 * Lists, searches and saves students, and puts together their archive and their hours. Personal
 * data such as name and phone sits on the account, so searched joins it to the student record
 * before anything is matched. Nearly all that concerns classes rests on membershipsOf, which pairs
 * each membership row with its class and includes the classes already left. Only saveStudent
 * changes data, through newStudent and updateStudent; the rest is computed on each request.
 */
import type { Wire } from '@/core/types';
import {
  attendance,
  type ClassMember,
  classes,
  classInfo,
  classMembers,
  lessonsOf,
  type TeachClass,
  usedHours,
} from '../data/classes';
import { courseBy } from '../data/courses';
import { titleOf } from '../data/dictionaries';
import { paymentItem, paymentsOf } from '../data/payments';
import type { User } from '../data/people';
import { placesOf, schools, visibleTo } from '../data/schools';
import { studentChanges } from '../data/studentChanges';
import { accountOf, type Student, studentItem, students } from '../data/students';
import { fullName, terms } from '../data/terms';
import { among, groupBy, idsOf, matching, type Operations, ok, page, refuse } from '../kit';
import { newStudent, updateStudent } from './classes';

export interface Membership {
  member: ClassMember;
  taught: TeachClass;
}

/** Every class that the student has ever joined, the latest first. */
export const membershipsOf = (StudentID: string): Membership[] =>
  classMembers.rows
    .filter((member) => member.StudentID === StudentID)
    .flatMap((member) => {
      // A membership whose class is no longer found is dropped, so users of the list can rely on
      // taught being set.
      const taught = classes.get(member.TeachClassID);
      return taught ? [{ member, taught }] : [];
    })
    .sort((a, b) => b.member.JoinDate.localeCompare(a.member.JoinDate));

/**
 * Needs nothing but CourseSpecialty, so it takes a payment as well as a class; hoursOf uses it for
 * both.
 */
export const courseNameOf = ({ CourseSpecialty }: Pick<TeachClass, 'CourseSpecialty'>) =>
  courseBy(CourseSpecialty)?.courseName ?? '';

/** Students with all searchable fields in one flat record. */
export function searched(me: User, { RealName, ContactTelephone, StudentNo }: Wire = {}) {
  // Starts from the students visible to the user, so each caller is limited to these. The
  // account's fields come after the spread and win over fields of the same name.
  const rows = visibleTo(students.rows, me).map((student) => {
    const user = accountOf(student);
    return { ...student, RealName: user.realname, Sex: user.gender, MobilePhone: user.phone_full };
  });
  // The contact telephone of the form is looked up in MobilePhone, which is the phone of the
  // account. The matches are nested, so a student has to pass all three.
  return matching(
    matching(matching(rows, RealName, 'RealName'), ContactTelephone, 'MobilePhone'),
    StudentNo,
    'StudentNo',
  );
}

const sexName = (gender: number) => (gender === 2 ? '女' : '男');

function saveStudent({ data: sent }: Wire, me: User) {
  const phone = sent.ContactTelephone;
  if (!sent.RealName?.trim()) return refuse('请输入姓名');
  // Name and phone together identify a student, so namesakes with different phones are allowed.
  // The search covers only the students that this user can see.
  const twin = searched(me).find((each) => each.RealName === sent.RealName && each.MobilePhone === phone);
  // While editing, the student found may be the one being saved, which is no duplicate.
  if (twin && twin.StudentID !== sent.StudentID) return refuse('该学员已存在，请勿重复添加');
  if (!sent.StudentID) {
    // A user without a known campus adds students to the first campus in placesOf.
    const campus = schools.get(me.campusID) ?? placesOf(me)[0];
    newStudent(sent, campus.organization_id, campus.SchoolID);
    return ok();
  }
  return updateStudent(sent.StudentID, sent) ? ok() : refuse('该学员已被删除');
}

function archiveList(body: Wire, me: User) {
  // Without this flag, a search that names no class would lose the students who never joined one,
  // since some is false for an empty list.
  const asksForClass = idsOf(body.QuarterIDs).length > 0 || body.CourseSpecialty || body.CourseLevel;
  // One and the same class must fit the term, the course and the level; three classes that fit one
  // condition each are not enough.
  const fits = ({ taught }: Membership) =>
    among(taught.QuarterID, body.QuarterIDs) &&
    among(taught.CourseSpecialty, body.CourseSpecialty) &&
    among(taught.CourseLevel, body.CourseLevel);
  const rows = searched(me, body)
    .filter((student) => among(accountOf(student).campusID, body.SchoolIDs))
    .filter((student) => !asksForClass || membershipsOf(student.StudentID).some(fits))
    .map(({ StudentID, RealName, Sex, MobilePhone }) => {
      // The classes already left still count for the latest term, but not for the number of
      // courses. Two current classes of the same course count as one, because the set holds course
      // codes.
      const joined = membershipsOf(StudentID);
      const attended = joined.flatMap(({ taught }) => terms.get(taught.QuarterID) ?? []);
      const inClass = joined.filter(({ member }) => member.Status !== 3);
      return {
        StudentID,
        RealName,
        SexName: sexName(Sex),
        MobilePhone,
        quarterName: fullName(attended.sort((a, b) => b.StartDate.localeCompare(a.StartDate))[0]),
        courseNum: new Set(inClass.map(({ taught }) => taught.CourseSpecialty)).size,
        payNum: paymentsOf(StudentID).length,
      };
    });
  return page(rows, body);
}

function attendanceIn({ member, taught }: Membership) {
  // The class is reached through its lessons: a mark counts if its TeachScheduleID belongs to one
  // of them. This keeps the marks from the student's other classes out.
  const own = lessonsOf(taught.TeachClassID).map((lesson) => lesson.TeachScheduleID);
  const marks = attendance.rows.filter(
    (row) => row.StudentID === member.StudentID && own.includes(row.TeachScheduleID),
  );
  return {
    courseLevelName: taught.CourseLevelName,
    teachClassName: taught.TeachClassName,
    teacherName: classInfo(taught).teacher_name,
    hasInClass: usedHours(member),
    leaveClass: marks.filter((row) => row.StudentStatus === 1).length,
    absenceClass: marks.filter((row) => row.StudentStatus === 3).length,
  };
}

/** Only the student list has the identity-card number, the path of the picture and the id of the account. */
function archiveOf({ CardNum: _, organization_id: _organization, ...student }: Student) {
  const { StudentID } = student;
  const { campusID: SchoolID, realname: name, gender, birthday, icon, phone_full: mobile } = accountOf(student);
  const joined = membershipsOf(StudentID);
  // The age is the difference of the years alone, so a birthday of 2015-09-01 gives 11 throughout
  // 2026. Without a birthday it stays undefined.
  return {
    student: { ...student, SchoolID },
    user: {
      ...{ realName: name, name, gender, birthday, icon, mobile },
      age: birthday ? new Date().getFullYear() - Number(birthday.slice(0, 4)) : undefined,
      gender_name: sexName(gender),
      IsBindWeiXin: joined.length > 1,
    },
    teachclassList: joined.map(({ member, taught }) => {
      // member_list is removed so that the class goes out with only this student's own seat, in
      // memberInfo.
      const { member_list: _members, ...teachClassInfo } = classInfo(taught);
      return { JoinDate: member.JoinDate, memberInfo: member, teachClassInfo };
    }),
    payList: paymentsOf(StudentID).map(paymentItem),
    RecordList: groupBy(joined, ({ taught }) => fullName(terms.get(taught.QuarterID))).map(([quarterName, inTerm]) => ({
      quarterName,
      listClass: inTerm.map(attendanceIn),
    })),
    ChangedList: studentChanges.rows.filter((change) => change.StudentID === StudentID),
  };
}

/** The hours for each course: those of the student's classes, and those paid for without a class. */
function hoursOf(StudentID: string) {
  const joined = membershipsOf(StudentID);
  const seats = joined.map(({ member, taught }) => ({
    course: courseNameOf(taught),
    bought: member.CourseNum,
    used: usedHours(member),
  }));
  // Payments for a class that the student has joined are skipped, as the seat's CourseNum already
  // counts those hours and they would be added twice. Classes already left count as joined here.
  const withoutSeat = paymentsOf(StudentID)
    .filter((paid) => paid.CourseNum > 0 && !joined.some(({ member }) => member.TeachClassID === paid.TeachClassID))
    .map((paid) => ({ course: courseNameOf(paid), bought: paid.CourseNum, used: 0 }));
  // Seats and payments of one course are added up: a seat with 40 bought and 12 used plus a
  // payment for 20 gives 60, 12 and a surplus of 48. A change of class within a course leaves the
  // totals alone, since 12 of 12 and 0 of 28 again make 40 and 12.
  return groupBy([...seats, ...withoutSeat], ({ course }) => course).map(([CourseName, inCourse]) => {
    const BuyCourseNum = inCourse.reduce((sum, { bought }) => sum + bought, 0);
    const RecordCourseNum = inCourse.reduce((sum, { used }) => sum + used, 0);
    return { CourseName, BuyCourseNum, RecordCourseNum, SurplusCourseNum: BuyCourseNum - RecordCourseNum };
  });
}

export const operations: Operations = {
  'sso/studentList': (body, me) => page(searched(me, body).map(studentItem), body),
  'SignPay/SearchStudentInfo': ({ searchKey }, me) =>
    page(
      matching(searched(me), searchKey, 'RealName', 'MobilePhone').map(
        ({ StudentID, RealName, Sex, MobilePhone, Grade, ContactPerson }) => ({
          studentInfo: {
            StudentID,
            RealName,
            Sex,
            MobilePhone,
            Grade,
            GradeName: titleOf('Grade', Grade),
            ContactPerson,
          },
        }),
      ),
    ),
  'sso/saveStudent': saveStudent,
  'sso/pc_StudentArchivesList': archiveList,
  'sso/pc_StudentArchivesInfo': ({ studentID }) => {
    const student = students.get(studentID);
    return student ? ok({ data: archiveOf(student) }) : refuse('该学员已被删除');
  },
  'SSOStudentClassHour/GetClassHour': (body) => page(hoursOf(body.StudentID), body),
};
