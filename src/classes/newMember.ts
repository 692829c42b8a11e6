import type { PickerOption } from '@/common/form';
import type { StudentItem } from '@/common/people';
import { laidOver, nameOf } from '@/common/students/studentValues';
import type { KnownStudent } from '@/common/students/useKnownStudent';
import { showDate } from '@/core/utils/dates';

/** The values of the form for a new member. */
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
  RealName: nameOf({ user, student }),
  Sex: user.gender,
  Birthday: showDate(user.birthday, true),
  MobilePhone: user.mobile ?? '',
  ContactAddress: student.ContactAddress ?? '',
  Remark: student.Remark ?? '',
});

/**
 * The request body for a new member. If they are a student already (`known`), only what the user changed in the form
 * since `start` replaces the stored data, and the entered phone number is sent as their emergency contact.
 */
export function memberToSave(TeachClassID: string, values: MemberValues, start: MemberValues, known?: KnownStudent) {
  const member = known ? laidOver(memberFrom(known.stored), values, start) : values;
  return {
    ...member,
    TeachClassID,
    InputMode: 1,
    Grade: member.Grade?.value,
    Kinship: member.Kinship?.value,
    ...(known && { StudentID: known.userId, MobilePhone: known.phone, EmergencyTelephone: values.MobilePhone }),
  };
}
