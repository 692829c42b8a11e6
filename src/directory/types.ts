import type { Department } from '@/core/actions/organisation';

/** A department as its page gets it; a new one has next to nothing. */
export interface OpenedDepartment extends Partial<Department> {
  ParentName?: string;
  /** "Edit": the editor opens at once. */
  op?: string;
}

/** Somebody of the headquarters staff. */
export interface StaffRow {
  user?: {
    realname?: string;
    icon?: string;
    department_name?: string;
    mobile?: string;
    email?: string;
    gender?: number;
  };
  employee?: { PositionName?: string; DutyDescribe?: string };
}

export interface CourseRow {
  courseSpecialty?: string;
  courseName?: string;
  /** 1 authorised, anything else open. */
  courseType?: number | string;
  status?: number | string;
  courseImagePath?: string;
  /** HTML. */
  courseInfo?: string;
}
