import type { PickerOption, Problem } from '@/common/form';
import type { TeachClass, TeachClassInfo } from '@/core/actions/teachClass';
import type { CourseLevel } from '@/core/store/course';
import { NO_ID, sameValue } from '@/core/utils/values';

/** The values of the class form. */
export interface ClassValues {
  school?: PickerOption;
  quarter?: PickerOption;
  /** Course and level. */
  course: string[];
  name: string;
  places: string;
  teacher?: PickerOption;
  /** Another campus was chosen in the form, so the previous classroom no longer applies. */
  moved: boolean;
  status: number;
}

const option = (value?: string, label?: string): PickerOption | undefined =>
  value && value !== NO_ID ? { value, label } : undefined;

export function valuesOf(info: Partial<TeachClassInfo> = {}): ClassValues {
  const { teach_class: saved, school_name, quarter_name, teacher_name } = info;
  return {
    school: option(saved?.SchoolID, school_name),
    quarter: option(saved?.QuarterID, quarter_name),
    course: saved?.CourseSpecialty ? [saved.CourseSpecialty, saved.CourseLevel] : [],
    name: saved?.TeachClassName ?? '',
    places: Number(saved?.MaxStudents) === 0 ? '' : String(saved?.MaxStudents ?? ''),
    teacher: option(saved?.TeacherID, teacher_name),
    moved: false,
    status: saved?.Status ?? 1,
  };
}

/** The first reason why the class can't be saved. */
export function missingIn({ school, quarter, course, name }: ClassValues): Problem<ClassValues> | undefined {
  if (!school) return ['school', '请选择校区'];
  if (!quarter) return ['quarter', '请选择学期'];
  if (!course.length) return ['course', '请选择课程'];
  if (!name) return ['name', '请输入班级名称'];
  if (!isClassName(name)) return ['name', '班级名称只允许包括汉字、字母、数字'];
}

/** Letters, digits, Chinese characters and both commas. */
export const isClassName = (name: string) => /^[a-zA-Z0-9\u4e00-\u9fa5,\uff0c]*$/.test(name);

/**
 * The name of a level. Different courses use the same level codes, so it is looked up within the chosen course. A level
 * that isn't in the list can only be the one that the class already has.
 */
export const levelName = (courses: CourseLevel[], [course, level]: string[], opened: Partial<TeachClassInfo>) =>
  courses.find(({ value }) => sameValue(value, course))?.children?.find(({ value }) => sameValue(value, level))
    ?.allLabel ??
  opened.teach_class?.CourseLevelName ??
  opened.CourseLevelName ??
  '';

export function classToSave(
  values: ClassValues,
  courses: CourseLevel[],
  opened: Partial<TeachClassInfo> = {},
): TeachClass {
  const { teach_class: saved, time_list } = opened;
  const [CourseSpecialty = '', CourseLevel = ''] = values.course;
  return {
    TeachClassID: saved?.TeachClassID,
    TeachClassName: values.name,
    QuarterID: String(values.quarter?.value),
    SchoolID: String(values.school?.value),
    CourseSpecialty,
    CourseLevel,
    CourseLevelName: levelName(courses, values.course, opened),
    TeacherID: values.teacher && String(values.teacher.value),
    TeachClassRoomID: values.moved ? undefined : saved?.TeachClassRoomID,
    MaxStudents: values.places,
    Description: saved && time_list?.length === 3 ? time_list.join(' ') : '',
    Status: values.status,
  };
}

/** What a screen reports after it added a student to a class or removed one. */
export type MemberReport =
  | { is_del: true; memberId: string }
  | { is_del: false; realname: string; teachclassmemberID: string; archiveInfo: object };

/** The class after that change, with its member counts updated. */
export function withMember(info: TeachClassInfo, report: MemberReport): TeachClassInfo {
  const members: ClassMember[] = info.member_list ?? [];
  const count = (now = 0) => Math.max(0, now + (report.is_del ? -1 : 1));
  return {
    ...info,
    member_list: report.is_del
      ? members.filter(({ teachclassmemberID }) => teachclassmemberID !== report.memberId)
      : [...members, report],
    classNum: count(info.classNum),
    actualClassMemberNum: count(info.actualClassMemberNum),
  };
}

/** The class with these members marked: they were moved up to another class. */
export const withMovedUp = (info: TeachClassInfo, uids: string[]): TeachClassInfo => ({
  ...info,
  member_list: info.member_list?.map((member: ClassMember) =>
    member.uid && uids.includes(member.uid) ? { ...member, is_upgraded: true, remark: '已升班' } : member,
  ),
});

/** An entry of a class's `member_list`. */
export interface ClassMember {
  teachclassmemberID: string;
  uid?: string;
  realname: string;
  icon?: string;
  mobile?: string;
  /** The remaining class hours in this course. */
  StudentSurCourseNum?: number | null;
  student?: { StudentID: string };
  /** The record of a student who was just added. */
  archiveInfo?: object;
  is_upgraded?: boolean;
  remark?: string;
}
