import { operation, withList, withNothing, withSent } from '../operation';
import type { PageSearch } from '../store/lists';
import type { Wire } from '../types';

/** A member of the headquarters staff, as it is saved. */
export interface EmployeeUserInfo {
  /** Absent for a new employee. */
  UserID?: string;
  RealName: string;
  /** 1 male, 2 female. */
  Sex: number | string;
  DepartmentID: string;
  PartTimeDepartmentID?: string[];
  /** Values and names of the positions, each joined with ",". */
  PositionValue: string;
  PositionName: string;
  UserName: string;
  MobilePhone: string;
  Email?: string;
  /** "yyyy-MM-dd". */
  EntryDate: string;
  /** 1 employed, 0 left. */
  Status: number | string;
  Photo?: string;
  DutyDescribe?: string;
  CompanyInfo?: string;
  AdminsCompanyInfo: string;
  UserType: 3;
  /** Role ids, each followed by ",". */
  roleIds: string;
}

export const employeeListQuery = operation({
  path: 'sso/employeeUserList',
  body: (search: PageSearch) => search,
  action: withList('LOADED_EMPLOYEES'),
});

export const employeeSave = operation({
  path: 'sso/saveEmployeeUserInfo',
  writes: true,
  body: (obj: EmployeeUserInfo) => ({ obj }),
  action: withSent('SAVED_EMPLOYEE'),
});

export const employeeDelete = operation({
  path: 'sso/deleteEmployeeUserInfo',
  writes: true,
  body: (recordID: string) => ({ recordID }),
  action: withNothing('DELETED_EMPLOYEE'),
});

/** Saves the members of a department at once. */
export const SaveEmployeeUserInfos = operation({
  path: 'sso/SaveEmployeeUserInfos',
  writes: true,
  body: (obj: { Users: Wire[]; [further: string]: Wire }) => ({ obj }),
});
