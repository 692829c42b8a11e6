import type { Department } from '@/core/actions/organisation';

/** The department passed to its page. For a new one, hardly any field is set. */
export interface OpenedDepartment extends Partial<Department> {
  ParentName?: string;
  /** "Edit" opens the form immediately. */
  op?: string;
}

/** A member of the headquarters staff. */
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
  /** 1 needs an authorisation, any other value is open to all. */
  courseType?: number | string;
  status?: number | string;
  courseImagePath?: string;
  /** HTML. */
  courseInfo?: string;
}
