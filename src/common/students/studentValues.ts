import type { Student } from '@/core/actions/people';
import { showDate } from '@/core/utils/dates';
import type { Namesake } from './NamesakeQuestion';

/** A registered student: the school's record and the login account. Lists spell the account's name in three ways. */
export interface StoredStudent {
  student?: Partial<Student> & { StudentNo?: string; SchoolID?: string; MobilePhone?: string };
  user?: {
    uid?: string;
    realname?: string;
    realName?: string;
    name?: string;
    gender?: number | string;
    birthday?: string;
    mobile?: string;
    icon?: string;
    /** The picture's path on the server. */
    biz_icon?: string;
  };
}

export const nameOf = ({ user, student }: StoredStudent) =>
  user?.realname ?? user?.realName ?? user?.name ?? student?.RealName ?? '';

/** What the form opens with. What the server didn't deliver stays absent, and so is not written over. */
export function valuesOf(stored: StoredStudent = {}): Student {
  const { student = {}, user = {} } = stored;
  return {
    StudentID: student.StudentID,
    RealName: nameOf(stored),
    Sex: (student.StudentID ? user.gender : undefined) ?? 1,
    Birthday: showDate(user.birthday, true),
    CardNum: student.CardNum,
    SchoolName: student.SchoolName,
    Grade: student.Grade,
    ContactTelephone: student.ContactTelephone ?? '',
    ContactPerson: student.ContactPerson,
    Kinship: student.Kinship,
    EmergencyTelephone: student.EmergencyTelephone,
    ContactAddress: student.ContactAddress,
    Remark: student.Remark,
    Photo: user.icon ? user.biz_icon : undefined,
  };
}

/** The typed student is this registered one; the typed number becomes one more way to reach them. */
export const asNamesake = (record: Student, { userId, phone }: Namesake): Student => ({
  ...record,
  StudentID: userId,
  ContactTelephone: phone,
  EmergencyTelephone: record.ContactTelephone,
});
