import { operation, withNothing } from '../operation';
import type { PageSearch } from '../store/lists';
import type { Wire } from '../types';
import { sameValue } from '../utils/values';

/** Somebody of a department, as the trees of departments carry them. */
export interface EmployeeUserInfo {
  RealName?: string;
  PositionName?: string;
  icon?: string;
  MobilePhone?: string;
  Telephone?: string;
  Email?: string;
  DutyDescribe?: string;
  /** Their place in the department. */
  OrderNo?: number | string;
}

export interface Department {
  /** Absent when a new department is saved. */
  DepartmentID?: string;
  DepartmentName: string;
  /** The all-zero id at the root of the tree. */
  ParentID: string;
  /** Level in the tree, from 1; only the server sets it. */
  Depth?: number;
  /** 1 enabled, 0 disabled. */
  Status: number | string;
  /** 0 for an ordinary department. */
  InsideDepartment?: number;
  DeptDescribe?: string;
  UserSum?: number;
  /** A code when saved, but a place name when loaded. */
  Region?: string;
  DepartmentImage?: string;
  DepartmentImageAllPath?: string;
  userList?: { UserID: string; RealName: string }[];
  DepartmentUserList?: EmployeeUserInfo[];
}

export interface DepartmentNode {
  Department?: Department;
  Child?: DepartmentNode[];
  ParentName?: string;
}

/** A principal of a member school. */
export interface Principal {
  realName: string;
  telphone?: string;
  email?: string;
  /** Position in the list, from 1. */
  OrderNo?: number;
}

/** A member school. */
export interface Organization {
  /** Absent when a new one is saved. */
  OrganizationID?: string;
  /** Given by the server. */
  OrganizationCode?: string;
  OrganizationName: string;
  OrganizationShortName?: string;
  Country?: string;
  CountryCode?: string;
  /** The names of province, city and district, joined with ",". */
  RegionPath?: string;
  ContactAddress?: string;
  PostalAddress?: string;
  /** Name of the franchise contract. */
  HT?: string;
  AuthArea?: string;
  OrgAdminRealName?: string;
  UserName?: string;
  ContactTelphone?: string;
  UserEmail?: string;
  /** "yyyy-MM-dd". */
  JoinDate?: string;
  Level?: number | string;
  /** 1 enabled, 0 disabled. */
  Status: number | string;
  Photo?: string;
  MasterList?: Principal[];
  /** 1 when the member school's platform is open. */
  PlatformAuthorizationStatus?: number;
}

/** A row of the member-school list. */
export interface OrganizationRow {
  org: Organization;
  /** The member school's administrator. */
  user?: Wire;
  masterList?: Principal[];
  joinDateStr?: string;
  CountryValue?: number | string;
  createdUser?: string;
  createdDateStr?: string;
  updatedUser?: string;
  updatedDateStr?: string;
}

/** A campus (`Type` 1) or a kindergarten (`Type` 2) of a member school. */
export interface School {
  /** Absent or empty when a new one is saved. */
  SchoolID?: string;
  SchoolName: string;
  Type: 1 | 2;
  SchoolAddress?: string;
  ContactTelphone?: string;
  /** 1 in use, 0 stopped. */
  Status: number | string;
  /** The head of the place. */
  UserID?: string;
  UserRealName?: string;
  UserEmail?: string;
  /** A date text, or the current time in milliseconds if it was never entered. */
  SchoolCreateDate?: string | number;
  /** 1 for a cooperating kindergarten. */
  IsCooperate?: number | string;
  Password?: string;
  /** Course codes, each followed by ",". */
  courseSpecialtys?: string;
  ManageSchoolID?: string;
  ManageTeacherID?: string;
  ManageCourse?: string;
}

/** A login account of a member school, as it is saved. */
export interface OrganizationAccount {
  RealName: string;
  /** 1 male, 2 female. */
  Sex: number | string;
  OrganizationID: string;
  UserName: string;
  MobilePhone?: string;
  Email?: string;
  /** 1 enabled, 0 disabled. */
  Status: number | string;
  StopRemark?: string;
  Photo?: string;
  /** Absent for a new account. */
  UserID?: string;
}

const departmentTree = (path: string) =>
  operation<[status: number, pageIndex?: number, pageSize?: number, isAll?: boolean]>({
    path,
    // The server always sends the whole tree, whatever page is requested.
    body: (status, _pageIndex, _pageSize, isAll) => ({ status, isAll, level: 0 }),
    action: (data, _status, pageIndex) => loaded('LOADED_DEPARTMENTS', data, pageIndex),
  });

const loaded = (type: string, data: Wire, pageIndex?: number) => ({
  type,
  data: { pageIndex, data_list: data?.data_list, data_version: data?.data_version },
});

export const departmentListQuery = departmentTree('sso/departmentList');
export const zbDepartmentListQuery = departmentTree('sso/VarNoDepartmentList');

/** All departments that are in use, as a tree to choose from. */
export const departmentTreeQuery = operation({
  path: 'sso/VarNoDepartmentList',
  body: () => ({ isAll: true, status: 0 }),
});

export const departmentListFlatQuery = operation({
  path: 'sso/departmentListFlat',
  action: (data) => ({
    type: 'LOADED_FLAT_DEPARTMENTS',
    data: (data?.data_list ?? []).map((row: Wire) => ({ value: row.DepartmentID, label: row.DepartmentName })),
  }),
});

export const departmentSave = operation({
  path: 'sso/saveDepartment',
  writes: true,
  body: (department: Department) => department,
  action: withNothing('SAVED_DEPARTMENT'),
});

export const departmentDelete = operation({
  path: 'sso/deleteDepartment',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_DEPARTMENT'),
});

export const organizationListQuery = operation({
  path: 'sso/organizationList',
  body: (search: PageSearch) => search,
  action: (data, { pageIndex }) => loaded('LOADED_ORGANIZATIONS', data, pageIndex),
});

export const organizationSave = operation({
  path: 'sso/saveOrganization',
  writes: true,
  body: (info: Organization) => ({ info }),
  action: withNothing('SAVED_ORGANIZATION'),
});

export const organizationDelete = operation({
  path: 'sso/deleteOrganization',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_ORGANIZATION'),
});

/** `Type`: 1 campuses, 2 kindergartens, 0 both. */
export const schoolListQuery = operation({
  path: 'sso/schoolList',
  body: (search: PageSearch & { Type: 0 | 1 | 2 }) => search,
  action: (data, { pageIndex }) => loaded('LOADED_SCHOOLS', data, pageIndex),
});

export const schoolSave = operation({
  path: (school: School) => (sameValue(school.Type, 1) ? 'sso/saveSchool_1' : 'sso/saveSchool_2'),
  writes: true,
  body: (info) => ({ info }),
  action: withNothing('SAVED_SCHOOL'),
});

export const schoolDelete = operation({
  path: 'sso/deleteSchool',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_SCHOOL'),
});

/** `courseSpecialtys`: course codes, each followed by ",". */
export const schoolCourseSave = operation({
  path: 'sso/saveSchoolCourse',
  writes: true,
  body: (schoolId: string, courseSpecialtys: string) => ({ schoolId, courseSpecialtys }),
  action: withNothing('SAVED_SCHOOLCOURSE'),
});

export const organizationAccountListQuery = operation({
  path: 'sso/OrganizationAccountList',
  body: (search: PageSearch) => search,
});

export const organizationAccountSave = operation({
  path: 'sso/SaveOrganizationAccount',
  writes: true,
  body: (account: OrganizationAccount) => account,
});

/** The accounts for a picker; an empty `username` asks for all. */
export const organizationAccountKeyValue = operation({
  path: 'sso/OrganizationAccountkeyvalue',
  body: (search: { username: string }) => search,
});

export const organizationAccountBindQuery = operation({
  path: 'sso/OrganizationMapList',
  body: (search: PageSearch) => search,
});

/** Binds a sub-account to a main account. */
export const organizationAccountBindSave = operation({
  path: 'sso/OrganizationMapSave',
  writes: true,
  body: (binding: { MainUserID: string; ViceUserID: string }) => binding,
});

export const organizationAccountBindUnty = operation({
  path: 'sso/OrganizationMapUnty',
  writes: true,
  body: (binding: { mapID: string }) => binding,
});

/** `status`: "1" opens the platform to the member school, "0" closes it. */
export const orgAuthorizationStatusSave = operation({
  path: 'sso/SaveOrgAuthorizationStatus',
  writes: true,
  body: (authorisation: { orgID: string; status: '0' | '1' }) => authorisation,
});
