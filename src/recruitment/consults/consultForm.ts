import type { PickerOption, Problem } from '@/common/form';
import { dateCalc, showDate } from '@/core/utils/dates';
import { tooLongWith, withLine } from '@/core/utils/strings';
import { differs, enteredIn, NO_ID, sameValue } from '@/core/utils/values';
import { coursesOf, purpose_source_list, type RecruitSignup } from './consult';

const ACTIVITY = 4;
export const FIRST_BIRTHDAY = '1970-01-01';

/** The fields that identify a consult. */
export interface Person {
  schoolInfo?: PickerOption;
  StudentName?: string;
  Telephone?: string;
}

interface Details {
  Sex: number | string;
  /** Absent if none is stored and the user hasn't chosen one. */
  BirthDay?: string;
  courseInfo: PickerOption[];
  purposeSourceInfo?: PickerOption;
  ContactPerson?: string;
  EmergencyTelephone?: string;
  Remark?: string;
}

export interface ConsultValues extends Person, Details {
  /** The record that is updated. Without an `id` a new one is created. */
  dataModel: RecruitSignup;
  /** The values of the form before a lookup filled it from a stored record. */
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

/**
 * Switches the form to the consult that the lookup found, unless it is open already. The reply can come while the user
 * types, so the stored values only go into fields in which nothing was entered: `replacedIn` tells what the others
 * replace. Courses and remark are left to the user: see `keptOf`.
 */
export function withFound(values: ConsultValues, found: RecruitSignup): ConsultValues {
  if (sameValue(found.id, values.dataModel.id)) return values;
  const { schoolInfo, StudentName, Telephone } = values;
  const stored = { ...detailsOf(found), courseInfo: [], Remark: undefined };
  const entered = enteredIn(values, valuesOf(values.dataModel));
  // This type can't be changed.
  const fixed = sameValue(found.PurposeSource, ACTIVITY) && { purposeSourceInfo: stored.purposeSourceInfo };
  const person = { schoolInfo, StudentName, Telephone };
  return { ...stored, ...entered, ...fixed, ...person, dataModel: found, before: values };
}

/** The courses and the remark of a consult that the lookup found. They stay: a save adds what the user entered. */
export const keptOf = ({ before, dataModel }: ConsultValues) =>
  before ? { courses: coursesOf(dataModel), remark: dataModel.Remark } : { courses: [] };

const textsOf = ({ Sex, BirthDay, purposeSourceInfo, ContactPerson, EmergencyTelephone }: Details) => ({
  Sex: sameValue(Sex, 2) ? '女' : '男',
  BirthDay,
  purposeSourceInfo: purpose_source_list.find(({ value }) => sameValue(value, purposeSourceInfo?.value))?.label,
  ContactPerson,
  EmergencyTelephone,
});

/** The value of a consult that the lookup found, if a save replaces it with what was entered. */
export function replacedIn(values: ConsultValues, field: keyof ReturnType<typeof textsOf>) {
  const stored = values.before && textsOf(detailsOf(values.dataModel))[field];
  return stored === textsOf(values)[field] ? undefined : stored;
}

/**
 * Another campus, name or phone number means another person, so a record that the lookup had loaded is removed again,
 * except for what the user has edited. Example: while the user types 李明明, the lookup finds 李明, whose record must not be
 * changed.
 */
export function withPerson(values: ConsultValues, person: Person): ConsultValues {
  const { before, dataModel } = values;
  if (!before) return { ...values, ...person };
  const filled = withFound(before, dataModel);
  const edited = Object.fromEntries(
    Object.entries(values).filter(([field, value]) => differs({ value }, { value: filled[field as keyof Details] })),
  );
  return { ...before, ...edited, ...person, dataModel: before.dataModel, before: undefined };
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
  const tooLong = tooLongWith(keptOf(values).remark, values.Remark);
  return tooLong ? ['Remark', tooLong] : undefined;
}

/** The request body: the record with the form's values. The user who saves becomes the responsible teacher. */
export function bodyOf(values: ConsultValues, ShareUserID?: string | null): RecruitSignup {
  const { dataModel, schoolInfo, purposeSourceInfo, Sex } = values;
  const kept = keptOf(values);
  const added = values.courseInfo.filter(({ value }) => !kept.courses.some((course) => sameValue(course.value, value)));
  const courses = [...kept.courses, ...added];
  return {
    ...dataModel,
    FromH5: 2,
    SchoolID: schoolInfo?.value as string,
    _SchoolName: schoolInfo?.label,
    StudentName: values.StudentName,
    Sex,
    SexName: sameValue(Sex, 2) ? '女' : '男',
    // The default birthday is only for new consults: a stored one stays without.
    BirthDay: values.BirthDay ?? (dataModel.id ? dataModel.BirthDay : dateCalc(0)),
    Telephone: values.Telephone,
    PurposeSource: purposeSourceInfo?.value,
    PurposeSourceName: purposeSourceInfo?.label,
    EmergencyTelephone: values.EmergencyTelephone,
    Remark: kept.remark ? withLine(kept.remark, values.Remark) : values.Remark,
    ContactPerson: values.ContactPerson,
    ShareUserID,
    PurposeCourseList: courses.map(({ value, label }) => ({ value, label })),
    PurposeCourse: courses.map(({ value }) => value).join(','),
  };
}

/** Whole years until today. */
export function ageOf(birthday = '', today = dateCalc(0)) {
  const day = showDate(birthday, true);
  return day ? Number(today.slice(0, 4)) - Number(day.slice(0, 4)) - Number(today.slice(5) < day.slice(5)) : 0;
}
