import type { PickerOption, Problem } from '@/common/form';
import { dateCalc, showDate } from '@/core/utils/dates';
import { differs, NO_ID, sameValue } from '@/core/utils/values';
import { coursesOf, type RecruitSignup } from './consult';

const ACTIVITY = 4;
export const FIRST_BIRTHDAY = '1970-01-01';

/** What tells one consult from another. */
export interface Person {
  schoolInfo?: PickerOption;
  StudentName?: string;
  Telephone?: string;
}

interface Details {
  Sex: number | string;
  /** Absent: none is stored and none was picked. */
  BirthDay?: string;
  courseInfo: PickerOption[];
  purposeSourceInfo?: PickerOption;
  ContactPerson?: string;
  EmergencyTelephone?: string;
  Remark?: string;
}

export interface ConsultValues extends Person, Details {
  /** The record that a save changes; without an `id` it makes a new one. */
  dataModel: RecruitSignup;
  /** What the form held when the lookup brought another record in. */
  before?: ConsultValues;
}

const detailsOf = (record: RecruitSignup): Details => ({
  Sex: Number.parseInt(String(record.Sex), 10) || 1,
  BirthDay: showDate(record.BirthDay, true) || undefined,
  courseInfo: record.id ? coursesOf(record) : [],
  purposeSourceInfo:
    record.id && record.PurposeSource ? { value: record.PurposeSource, label: record.PurposeSourceName } : undefined,
  ContactPerson: record.ContactPerson,
  EmergencyTelephone: record.EmergencyTelephone,
  Remark: record.Remark,
});

export const valuesOf = (record: RecruitSignup): ConsultValues => ({
  dataModel: record,
  schoolInfo: record.id && record.SchoolID ? { value: record.SchoolID, label: record._SchoolName } : undefined,
  StudentName: record.RealName,
  Telephone: record.Telephone,
  ...detailsOf(record),
});

/** The lookup found that consult: the form goes on with it, unless it is the one that is open. */
export const withFound = (values: ConsultValues, found: RecruitSignup): ConsultValues =>
  sameValue(found.id, values.dataModel.id) ? values : { ...valuesOf(found), before: values };

/**
 * Another campus, name or phone is another person. A record that the lookup brought in goes again, with whatever it
 * filled in and the user left alone: on the way to 李明明 the name passes 李明, whose record must stay as it is.
 */
export function withPerson(values: ConsultValues, person: Person): ConsultValues {
  const { before, dataModel } = values;
  if (!before) return { ...values, ...person };
  const restored = (Object.entries(detailsOf(dataModel)) as [keyof Details, unknown][])
    .filter(([field, filled]) => !differs({ value: values[field] }, { value: filled }))
    .map(([field]) => [field, before[field]]);
  return { ...values, ...Object.fromEntries(restored), ...person, dataModel: before.dataModel, before: undefined };
}

export function missing(values: ConsultValues): Problem<ConsultValues> | undefined {
  const { schoolInfo, purposeSourceInfo, dataModel } = values;
  if (!schoolInfo?.value || schoolInfo.value === NO_ID) return ['schoolInfo', '请选择校区'];
  if (!values.StudentName) return ['StudentName', '请输入姓名'];
  if (!values.Telephone) return ['Telephone', '请输入联系电话'];
  if (!purposeSourceInfo) return ['purposeSourceInfo', '请选择咨询类型'];
  if (sameValue(dataModel.PurposeSource, ACTIVITY) && !sameValue(purposeSourceInfo.value, ACTIVITY)) {
    return ['purposeSourceInfo', '已是活动的咨询类型不允许修改'];
  }
}

/** The record with what the form holds. Whoever saves becomes the responsible teacher. */
export function bodyOf(values: ConsultValues, ShareUserID?: string | null): RecruitSignup {
  const { dataModel, schoolInfo, purposeSourceInfo, courseInfo, Sex } = values;
  return {
    ...dataModel,
    FromH5: 2,
    SchoolID: schoolInfo?.value as string,
    _SchoolName: schoolInfo?.label,
    StudentName: values.StudentName,
    Sex,
    SexName: sameValue(Sex, 2) ? '女' : '男',
    // A stored consult gets no birthday that nobody entered.
    BirthDay: values.BirthDay ?? (dataModel.id ? dataModel.BirthDay : dateCalc(0)),
    Telephone: values.Telephone,
    PurposeSource: purposeSourceInfo?.value,
    PurposeSourceName: purposeSourceInfo?.label,
    EmergencyTelephone: values.EmergencyTelephone,
    Remark: values.Remark,
    ContactPerson: values.ContactPerson,
    ShareUserID,
    PurposeCourseList: courseInfo.map(({ value, label }) => ({ value, label })),
    PurposeCourse: courseInfo.map(({ value }) => value).join(','),
  };
}

/** Whole years until today. */
export function ageOf(birthday = '', today = dateCalc(0)) {
  const day = showDate(birthday, true);
  return day ? Number(today.slice(0, 4)) - Number(day.slice(0, 4)) - Number(today.slice(5) < day.slice(5)) : 0;
}
