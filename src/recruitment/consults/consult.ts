import type { PickerOption } from '@/common/form';
import type { Wire } from '@/core/types';

/**
 * A family that asked about courses. `StudentName` and `Telephone` are sent, `RealName` and `MobilePhone` displayed.
 */
export interface RecruitSignup {
  id?: string;
  StudentID?: string;
  StudentName?: string;
  RealName?: string;
  /** 1 male, 2 female. */
  Sex?: number | string;
  SexName?: string;
  age?: number;
  BirthDay?: string;
  MobilePhone?: string;
  Telephone?: string;
  EmergencyTelephone?: string;
  ContactPerson?: string;
  Remark?: string;
  SchoolID?: string;
  _SchoolName?: string;
  PurposeSource?: number | string;
  PurposeSourceName?: string;
  /** The server returns `PurposeCourse` and `CourseName`, but expects `value` and `label`. */
  PurposeCourseList?: Wire[];
  /** The responsible teacher. */
  ShareUserName?: string;
  ShareUserIcon?: string;
  SignupDate?: string;
  VisitCount?: number;
  VisitInfo?: Partial<SignupVisit>;
  ClassNum?: number;
  [further: string]: Wire;
}

export interface SignupVisit {
  id: string;
  VisitUserName?: string;
  CreatedTime?: string;
  /** Names joined by ",". */
  CourseName?: string;
  VisitContent?: string;
  VisitResult?: number | string;
}

/** A trial lesson. */
export interface SignupAudition {
  entity?: { LecturerName?: string; CourseName?: string; ClassAddress?: string; ClassRoom?: string };
  _ClassDate?: string;
  /** 2 in a large class, any other within a running class. */
  _AuditionType?: number | string;
  _SchoolName?: string;
}

/**
 * Called by a screen that changed the consult: with `is_changed` the list reloads, with `record` it replaces the row.
 */
export type ViewCallback = (result: { is_changed?: boolean; is_add?: boolean }, record?: RecruitSignup) => void;

/** How the family found the school. */
export const purpose_source_list: PickerOption[] = ['介绍', '宣传', '微信', '活动', '其他'].map((label, at) => ({
  value: at + 1,
  label,
}));

/** The consult as the list would return it with these visits: their number and the latest one. */
export function withVisits(consult: RecruitSignup, visits: SignupVisit[]): RecruitSignup {
  const [VisitInfo] = [...visits].sort((a, b) => (b.CreatedTime ?? '').localeCompare(a.CreatedTime ?? ''));
  return { ...consult, VisitCount: visits.length, VisitInfo };
}

export const coursesOf = ({ PurposeCourseList = [] }: RecruitSignup) =>
  PurposeCourseList.map((course) => ({
    value: course.PurposeCourse ?? course.value,
    label: course.CourseName ?? course.label,
  }));

export const courseNames = (consult: RecruitSignup) =>
  coursesOf(consult)
    .map(({ label }) => label)
    .join(',');
