/*
 * Keeps the classes, their members and the students' accounts, and answers searches over them. A
 * student is two rows with the same id, one in users and one in students, so newStudent and
 * updateStudent each write both. Students enter a class through join, which admits each one once;
 * its callers differ in how they answer a second attempt. The search in found serves the class
 * lists and the teacher's summary by term.
 */
import type { Wire } from '@/core/types';
import { classes, classInfo, classMembers, lessons, membersOf, type TeachClass } from '../data/classes';
import { courses, levelsOf } from '../data/courses';
import { staffOf, type User, users } from '../data/people';
import { classRooms, orgOfSchool, placesOf, visibleTo } from '../data/schools';
import { studentItem, students } from '../data/students';
import { fullName, terms } from '../data/terms';
import { among, day, idsOf, matching, newId, type Operations, ok, page, refuse } from '../kit';
import { portrait } from '../pages/pictures';
import { termOption, termsOf } from './terms';

/** The fields of a condition are single ids or ids joined with ","; an empty one matches everything. */
export function found(condition: Wire, me: User): TeachClass[] {
  const { QuarterID, QuarterIDs, SchoolID, SchoolIDs, TeacherID, CourseSpecialty, CourseLevel } = condition;
  // The rows are first limited to those the user may see, so no condition in the request can widen
  // the result.
  const rows = visibleTo(classes.rows, me).filter(
    (each) =>
      among(each.QuarterID, QuarterID, QuarterIDs) &&
      among(each.SchoolID, SchoolID, SchoolIDs) &&
      among(each.TeacherID, TeacherID) &&
      among(each.CourseSpecialty, CourseSpecialty) &&
      among(each.CourseLevel, CourseLevel),
  );
  // When a teacher's name is asked for, a class whose teacher has no account drops out, because
  // the lookup gives undefined.
  const teacher = String(condition.TeacherName ?? '');
  return matching(rows, condition.TeachClassName, 'TeachClassName').filter(
    (each) => !teacher || users.get(each.TeacherID)?.realname.includes(teacher),
  );
}

/**
 * The condition is used twice, for the search and for the paging. A request without one lists all
 * classes the user may see.
 */
const classList = ({ condition = {} }: Wire, me: User) => page(found(condition, me).map(classInfo), condition);

/** Creates the account and the record of a new student. */
export function newStudent(sent: Wire, organization_id: string, campusID: string): string {
  const gender = Number(sent.Sex ?? 1);
  // Only a missing MobilePhone falls back to ContactTelephone; an empty one is kept as it is.
  const phone = sent.MobilePhone ?? sent.ContactTelephone ?? '';
  const icon = portrait(sent.RealName, gender, true);
  const uid = newId();
  // An existing account with user_type 1 supplies the fields that aren't set below, so the table
  // must hold at least one. Fields that belong to one person have to be overwritten in the save
  // that follows.
  const example = users.rows.find((user) => user.user_type === 1) as User;
  // Without a phone number, the first eight characters of the new id become the login name.
  users.save({
    ...example,
    uid,
    loginname: phone || uid.slice(0, 8),
    realname: sent.RealName,
    name: sent.RealName,
    chinese_name: sent.RealName,
    gender,
    birthday: sent.Birthday ?? '',
    phone,
    phone_full: phone,
    icon,
    icon_large: icon,
    organization_id,
    campusID,
  });
  // The record takes the account's uid as its StudentID, which is how the two are found together
  // later. The number grows with the table: with 40 records stored, the next is CY20260041.
  students.save({
    StudentID: uid,
    StudentNo: `CY${20260001 + students.rows.length}`,
    CardNum: '',
    SchoolName: sent.SchoolName ?? '',
    Grade: sent.Grade ?? '',
    Kinship: sent.Kinship ?? '',
    ContactPerson: sent.ContactPerson ?? '',
    ContactTelephone: phone,
    EmergencyTelephone: sent.EmergencyTelephone ?? '',
    ContactAddress: sent.ContactAddress ?? '',
    Remark: sent.Remark ?? '',
    organization_id,
  });
  return uid;
}

/** Saves the fields that were sent; the others stay unchanged. */
export function updateStudent(StudentID: string, sent: Wire): boolean {
  // Both rows must exist before either is changed, so a student is never updated by half.
  const [student, user] = [students.get(StudentID), users.get(StudentID)];
  if (!student || !user) return false;
  // Object.assign would copy an undefined value over a stored one, so those fields are removed
  // first. An empty string stays in and clears the field.
  const present = (fields: Wire) =>
    Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined));
  const { RealName, Sex, SchoolName, Grade, Kinship, ContactPerson, EmergencyTelephone, ContactAddress, Remark } = sent;
  // The forms name these two fields differently, so both spellings are accepted, the first one
  // winning.
  const [phone, birthday] = [sent.MobilePhone ?? sent.ContactTelephone, sent.BirthDay ?? sent.Birthday];
  const record = { SchoolName, Grade, Kinship, ContactPerson, EmergencyTelephone, ContactAddress, Remark };
  const account = { realname: RealName, name: RealName, chinese_name: RealName, birthday, phone, phone_full: phone };
  Object.assign(student, present({ ...record, CardNum: sent.CardNum, ContactTelephone: phone }));
  // A missing Sex stays undefined and is dropped by present, while "2" becomes the number 2.
  // Converting without the check would store NaN.
  Object.assign(user, present({ ...account, gender: Sex && Number(Sex) }));
  return true;
}

/** Finds a student of the school by name and phone number, to avoid a second record. */
export const registered = ({ RealName, MobilePhone }: Wire, organization_id: string) =>
  students.rows.find((student) => {
    // Name and phone are compared on the account, while the organization is that of the student
    // record. A student without an account never matches.
    const user = users.get(student.StudentID);
    return (
      student.organization_id === organization_id && user?.realname === RealName && user?.phone_full === MobilePhone
    );
  })?.StudentID;

/**
 * Returns undefined if the student is already a member, and the new membership otherwise. Callers
 * use this to tell the two apart.
 */
function join(each: TeachClass, StudentID: string) {
  if (membersOf(each.TeachClassID).some((member) => member.StudentID === StudentID)) return undefined;
  const { TeachClassID } = each;
  return classMembers.save({ TeachClassID, StudentID, JoinDate: day(), Status: 1, CourseNum: 24 });
}

const option = (value: string, label: string) => ({ value, label });

export const operations: Operations = {
  'course/teachClassListNew': classList,
  'course/teachClassList': classList,
  'course/saveTeachClass': (sent: Wire, me) => {
    const stored = classes.get(sent.TeachClassID);
    // Later spreads win: the defaults fill a new class, the stored row keeps what wasn't sent, and
    // the request overrides both. MaxStudents comes last so that it is stored as a number, with 0
    // for text that isn't one.
    const saved = classes.save({
      TeachClassRoomID: '',
      TeacherID: '',
      IsToScanning: 0,
      organization_id: orgOfSchool(sent.SchoolID)?.orgID ?? me.organization_id,
      ...stored,
      ...sent,
      MaxStudents: Number(sent.MaxStudents) || 0,
    });
    return ok({ data: classInfo(saved) });
  },
  'course/deleteTeachClass': ({ id }) => {
    // Lessons refer to their class by id, so a class that has any must stay.
    if (lessons.rows.some((lesson) => lesson.TeachClassID === id)) return refuse('该班级已排课，不能删除');
    classes.remove(id);
    return ok();
  },
  'course/ChangeClassScanSwitch': ({ classId, isOn }) => {
    const each = classes.get(classId);
    if (!each) return refuse('该班级已被删除');
    // The stored object is changed in place, and the switch is kept as 1 or 0.
    each.IsToScanning = Number(isOn);
    return ok();
  },
  'User/IsNameOrPhoneSame': ({ name, phone }, me) => {
    // The empty array makes flatMap skip a student who has no account.
    const known = visibleTo(students.rows, me).flatMap((student) => users.get(student.StudentID) ?? []);
    const listed = (rows: User[]) =>
      rows.map((user) => ({ userId: user.uid, realName: user.realname, phone: user.phone_full }));
    const named = known.filter((user) => user.realname === name);
    const exact = named.filter((user) => user.phone_full === phone);
    // ResultFlag is 3 if one account has both name and phone, 1 if only the name is known, 2 if
    // only the phone is, and 4 if neither is. The exact match must be tested first, since it is
    // also a match by name.
    if (exact.length) return ok({ ResultFlag: 3, list: [listed(exact)] });
    if (named.length) return ok({ ResultFlag: 1, list: [listed(named)] });
    // Without the check for a phone, an empty one would match the accounts that have none.
    const samePhone = known.filter((user) => phone && user.phone_full === phone);
    return ok({ ResultFlag: samePhone.length ? 2 : 4, list: [listed(samePhone)] });
  },
  'course/TeachClassMemberInsert': (sent: Wire) => {
    const each = classes.get(sent.TeachClassID);
    if (!each) return refuse('该班级已被删除');
    if (sent.StudentID && !updateStudent(sent.StudentID, sent)) return refuse('该学员已被删除');
    // A student sent without an id is first looked up in the class's organization, and an account
    // is created only if none is found.
    const StudentID =
      sent.StudentID || registered(sent, each.organization_id) || newStudent(sent, each.organization_id, each.SchoolID);
    const member = join(each, StudentID);
    if (!member) return refuse('该学员已在班级中');
    return ok({ member_id: member.teachclassmemberID, student: students.get(StudentID) });
  },
  'course/TeachClassMemberDelete': ({ memberId }) => classMembers.remove(memberId),
  'User/GetStudentList': ({ classID, realname }, me) => {
    // Members of the class are left out, so the list offers only students who can still be added.
    const inside = membersOf(classID).map((member) => member.StudentID);
    const rows = visibleTo(students.rows, me).filter((student) => !inside.includes(student.StudentID));
    const candidates = rows.map((student) => {
      const { user } = studentItem(student);
      return { userInfo: user, name: user.name, schoolID: student.organization_id, studentNo: student.StudentNo };
    });
    return page(matching(candidates, realname, 'name'));
  },
  'User/AddStudentApplyByClass': ({ studentIDs, classID }) => {
    const each = classes.get(classID);
    if (!each) return refuse('该班级已被删除');
    // The result of join is ignored, so students who are already members are passed over without a
    // message.
    for (const id of idsOf(studentIDs)) join(each, id);
    return ok();
  },
  'User/DeleteTeachClassMemberList': ({ teachClassMemberIDs }) => classMembers.remove(teachClassMemberIDs),
  'course/NextTeachClassList': ({ classId }) => {
    const now = classes.get(classId);
    const next = levelsOf(now?.CourseSpecialty ?? '').map((level) => level.value);
    // Levels are compared by their place in the course's list: from the second level, at index 1,
    // classes at index 2 and above qualify. A level that isn't in the list gets -1 and never does,
    // which also keeps out courses with other levels.
    const later = (each: TeachClass) => next.indexOf(each.CourseLevel) > next.indexOf(now?.CourseLevel ?? '');
    const rows = classes.rows.filter((each) => each.organization_id === now?.organization_id && later(each));
    return page(rows.map(classInfo));
  },
  'course/SaveToNextTeachClass': ({ studentIds, newClassId }) => {
    const each = classes.get(newClassId);
    if (!each) return refuse('该班级已被删除');
    // The filter does the joining as it counts. If one of three students is already a member, the
    // other two are still added, and the answer is a refusal with success_num 2. Memberships in
    // the earlier class aren't touched.
    const moved = idsOf(studentIds).filter((id) => join(each, id));
    return moved.length === idsOf(studentIds).length
      ? ok({ success_num: moved.length })
      : { ...refuse('部分学员已在该班级中'), success_num: moved.length };
  },
  'course/MyTeachClassByTerm': ({ quarterId }, me) => {
    // The user's own id is fixed here, and an empty quarterId gives the classes of every term.
    const mine = found({ TeacherID: me.uid, QuarterID: quarterId }, me);
    const inTerm = [...new Set(mine.map((each) => each.QuarterID))];
    return page(
      inTerm.map((QuarterID) => {
        const taught = mine.filter((each) => each.QuarterID === QuarterID);
        // Members are counted per class, so a student in two classes of the term counts twice in
        // totalStudent.
        const ids = taught.map((each) => each.TeachClassID);
        return {
          quarterFullName: fullName(terms.get(QuarterID)),
          totalClass: taught.length,
          totalStudent: ids.flatMap(membersOf).length,
          totalCourse: lessons.rows.filter((lesson) => ids.includes(lesson.TeachClassID)).length,
          QuarterID,
          teacherId: me.uid,
        };
      }),
    );
  },
  'Recruit/RecruitSignupCondition': (_body, me) => {
    const places = placesOf(me);
    // Only rooms of the schools offered to the user are listed; school_id then ties each room to
    // its school.
    const rooms = classRooms.rows.filter((room) => places.some((school) => school.SchoolID === room.SchoolID));
    return ok({
      data_list_quarter: termsOf(me).map(termOption),
      data_list_school: places.map((school) => ({
        ...option(school.SchoolID, school.SchoolName),
        type: school.Type,
        course_list: school.courses,
      })),
      data_list_user: staffOf(me.organization_id).map((user) => option(user.uid, user.realname)),
      data_list_classroom: rooms.map((room) => ({
        ...option(room.TeachClassRoomID, room.ClassRoomName),
        school_id: room.SchoolID,
      })),
      data_list_course: courses.rows,
    });
  },
};
