import type { PickerOption } from '@/common/form';
import type { Wire } from '@/core/types';

/** A family that asked about courses. Names are written as `StudentName` and `Telephone`, shown as `RealName` and `MobilePhone`. */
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
  /** Read as `PurposeCourse` and `CourseName`, sent as `value` and `label`. */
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

/** How a child screen reports back: `is_changed` asks for a new list, `record` is the consult as it was saved. */
export type ViewCallback = (result: { is_changed?: boolean; is_add?: boolean }, record?: RecruitSignup) => void;

/** How the family came. */
export const purpose_source_list: PickerOption[] = ['介绍', '宣传', '微信', '活动', '其他'].map((label, at) => ({
  value: at + 1,
  label,
}));

/** The consult as the list would have it with these visits: their number, and the last one for its state. */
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
