import type { Student } from '@/core/actions/people';
import { showDate } from '@/core/utils/dates';
import { withLine } from '@/core/utils/strings';
import { enteredIn, sameValue } from '@/core/utils/values';
import type { KnownStudent } from './useKnownStudent';

/** A registered student: school record and login account. Lists have three spellings for the name of the account. */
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
    /** The path of the picture on the server. */
    biz_icon?: string;
  };
  /** The list of students doesn't have them, so identity-card number, picture and account are unknown. */
  isPartial?: boolean;
}

export const nameOf = ({ user, student }: StoredStudent) =>
  user?.realname ?? user?.realName ?? user?.name ?? student?.RealName ?? '';

/** The initial values of the form. What the server didn't send stays undefined, so that saving doesn't overwrite it. */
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
 * For a student who turned out to be registered: lays what the user entered over what is stored, so that defaults and
 * empty fields of the form overwrite nothing. A remark that the form didn't show is added to. `start` has the values with
 * which the form opened.
 */
export function laidOver<Values extends { Remark?: string }>(stored: Values, values: Values, start: Values): Values {
  const entered = enteredIn(values, start);
  const isShown = sameValue(stored.Remark, start.Remark);
  const Remark = isShown ? (entered.Remark ?? stored.Remark) : withLine(stored.Remark, entered.Remark);
  return { ...stored, ...entered, Remark };
}

export const asKnown = (values: Student, start: Student, { userId, stored }: KnownStudent): Student => ({
  ...laidOver(valuesOf(stored), values, start),
  StudentID: userId,
});

/** The same for a student who was found by name only: the entered number becomes the emergency number. */
export const asNamesake = (values: Student, start: Student, known: KnownStudent): Student => ({
  ...asKnown(values, start, known),
  ContactTelephone: known.phone,
  EmergencyTelephone: values.ContactTelephone,
});
