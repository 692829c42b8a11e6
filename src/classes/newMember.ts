import type { PickerOption } from '@/common/form';
import type { StudentItem } from '@/common/people';
import type { Namesake } from '@/common/students';
import { showDate } from '@/core/utils/dates';

/** What the form for a new member holds. */
export interface MemberValues {
  RealName: string;
  Sex: number | string;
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
export const memberFrom = ({ user, student }: StudentItem): MemberValues => ({
  RealName: user.realName ?? user.realname ?? '',
  Sex: user.gender ?? 1,
  Birthday: showDate(user.birthday, true),
  MobilePhone: user.mobile ?? '',
  ContactAddress: student.ContactAddress ?? '',
  Remark: student.Remark ?? '',
});

/** `known`: the new member is this student, and the typed number is one more way to reach them. */
export const memberToSave = (TeachClassID: string, values: MemberValues, known?: Namesake) => ({
  ...values,
  TeachClassID,
  InputMode: 1,
  Grade: values.Grade?.value,
  Kinship: values.Kinship?.value,
  ...(known && { StudentID: known.userId, MobilePhone: known.phone, EmergencyTelephone: values.MobilePhone }),
});
