import type { Student } from '@/core/actions/people';
import { showDate } from '@/core/utils/dates';
import { enteredIn } from '@/core/utils/values';
import type { KnownStudent } from './useKnownStudent';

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
    Sex: student.StudentID ? user.gender : 1,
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

/**
 * The student of this form turned out to be a registered one: what the user entered is laid over what is stored, so that
 * a new form's defaults and empty fields overwrite nothing.
 */
export const asKnown = (values: Student, start: Student, { userId, stored }: KnownStudent): Student => ({
  ...(values.StudentID === userId ? values : { ...valuesOf(stored), ...enteredIn(values, start) }),
  StudentID: userId,
});

/** The same for one who was found by the name alone: the typed number becomes one more way to reach them. */
export const asNamesake = (values: Student, start: Student, known: KnownStudent): Student => ({
  ...asKnown(values, start, known),
  ContactTelephone: known.phone,
  EmergencyTelephone: values.ContactTelephone,
});
