import type { PickerOption } from '@/common/form';
import type { StudentItem } from '@/common/people';
import type { KnownStudent } from '@/common/students/useKnownStudent';
import { showDate } from '@/core/utils/dates';
import { enteredIn } from '@/core/utils/values';

/** What the form for a new member holds. */
export interface MemberValues {
  RealName: string;
  Sex?: number | string;
  /** "yyyy-MM-dd" or "". */
  Birthday: string;
  MobilePhone: string;
  ContactAddress: string;
  Remark: string;
  Grade?: PickerOption;
  Kinship?: PickerOption;
}

export const emptyMember: MemberValues = {
  RealName: '',
  Sex: 1,
  Birthday: '',
  MobilePhone: '',
  ContactAddress: '',
  Remark: '',
};

/** A registered student's data. Grade and kinship are asked only of new students. */
export const memberFrom = ({ user, student }: StudentItem | KnownStudent['stored']): MemberValues => ({
  RealName: user.realName ?? ('realname' in user ? user.realname : ''),
  Sex: user.gender,
  Birthday: showDate(user.birthday, true),
  MobilePhone: user.mobile ?? '',
  ContactAddress: student.ContactAddress ?? '',
  Remark: student.Remark ?? '',
});

/**
 * `known`: the new member is this student. Of the form, which began with `start`, only what the user entered is laid over
 * what is stored, and the typed number is one more way to reach them.
 */
export function memberToSave(TeachClassID: string, values: MemberValues, start: MemberValues, known?: KnownStudent) {
  const member = known ? { ...memberFrom(known.stored), ...enteredIn(values, start) } : values;
  return {
    ...member,
    TeachClassID,
    InputMode: 1,
    Grade: member.Grade?.value,
    Kinship: member.Kinship?.value,
    ...(known && { StudentID: known.userId, MobilePhone: known.phone, EmergencyTelephone: values.MobilePhone }),
  };
}
