/*
 * Declares the screens for managing an organisation: which parameters each route takes, and which
 * header, title and component it has. The interface types the table below and is merged into the
 * app's own route types, so a route has to be added to both the interface and the table. The row
 * types are imported as types only, so they load no code when the app runs.
 */
import { routes, screensOf } from '@/common/navigation/types';
import type { RecordParams } from '@/common/record/RecordDetail';
import type { OrganizationRow } from '@/core/actions/organisation';
import type { Role } from '@/core/actions/role';
import type { Wire } from '@/core/types';
import type { CampusRow } from './campuses';
import type { ClassRoomRow } from './classRooms';
import type { KindergartenRow } from './kindergartens';
import type { AccountRow } from './people/accounts';
import type { BindingRow } from './people/bindings';
import type { EmployeeRow } from './people/employees';
import type { TeacherRow } from './staff/teachers';

/**
 * The keys are the names that callers navigate to, capitals included. An index takes no
 * parameters, while a detail route takes the record it shows.
 */
export interface OrganisationRoutes {
  departmentIndex: undefined;
  DepartmentDetail: Wire;
  employeeIndex: undefined;
  /**
   * Shares the title 员工管理 on its index with the teacher routes, but has its own row type, so the
   * two details can't take each other's parameters.
   */
  employeeDetail: RecordParams<EmployeeRow>;
  organizationIndex: undefined;
  organizationDetail: RecordParams<OrganizationRow>;
  school1Index: undefined;
  school1Detail: RecordParams<CampusRow>;
  schoolChildrenIndex: undefined;
  schoolChildrenDetail: RecordParams<KindergartenRow>;
  classRoomIndex: undefined;
  classRoomDetail: RecordParams<ClassRoomRow>;
  roleManageList: undefined;
  roleDetail: RecordParams<Role>;
  teacherIndex: undefined;
  /**
   * Its entry below has the header "none", because TeacherDetail draws its own bar over the
   * portrait; a standard header would come on top of that.
   */
  teacherDetail: RecordParams<TeacherRow>;
  organizationAccountIndex: undefined;
  organizationAccountDetail: RecordParams<AccountRow>;
  OrganizationAccountBindIndex: undefined;
  organizationAccountBindDetail: RecordParams<BindingRow>;
  organizationAuthIndex: undefined;
}

/**
 * Merges into the existing AppRoutes interface and has no effect at run time. The imports above
 * make this file a module, without which the block would declare a new module instead of extending
 * that one.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends OrganisationRoutes {}
}

/**
 * The import sits in a function, so loading this table doesn't load the screens; they come in when
 * the function is called. The names given to it below are exports of that module.
 */
const of = screensOf(() => import('./screens'));

/**
 * A title key is either Chinese text or an English word such as Detail, so it has to be kept
 * exactly as the texts know it.
 */
export const organisationRoutes = routes<OrganisationRoutes>({
  departmentIndex: { header: 'standard', swipe: true, title: { key: '部门管理' }, screen: of('DepartmentIndex') },
  DepartmentDetail: { header: 'standard', swipe: true, title: { key: 'Detail' } },
  employeeIndex: { header: 'standard', swipe: false, title: { key: '员工管理' }, screen: of('EmployeeIndex') },
  employeeDetail: { header: 'standard', swipe: true, title: { key: '详情' }, screen: of('EmployeeDetail') },
  organizationIndex: { header: 'standard', swipe: true, title: { key: '盟校管理' }, screen: of('OrganizationIndex') },
  organizationDetail: { header: 'standard', swipe: true, title: { key: '详情' }, screen: of('OrganizationDetail') },
  school1Index: { header: 'standard', swipe: true, title: { key: '校区管理' }, screen: of('School1Index') },
  school1Detail: { header: 'standard', swipe: true, title: { key: '详情' }, screen: of('School1Detail') },
  schoolChildrenIndex: {
    header: 'standard',
    swipe: false,
    title: { key: '幼儿园管理' },
    screen: of('SchoolChildrenIndex'),
  },
  schoolChildrenDetail: { header: 'standard', swipe: true, title: { key: '详情' }, screen: of('SchoolChildrenDetail') },
  classRoomIndex: { header: 'standard', swipe: false, title: { key: '教室管理' }, screen: of('ClassRoomIndex') },
  classRoomDetail: { header: 'standard', swipe: true, title: { key: '详情' }, screen: of('ClassRoomDetail') },
  roleManageList: { header: 'standard', swipe: true, title: { key: 'RoleManage' }, screen: of('RoleManageList') },
  roleDetail: { header: 'standard', swipe: true, title: { key: 'Detail' }, screen: of('RoleDetail') },
  teacherIndex: { header: 'standard', swipe: false, title: { key: '员工管理' }, screen: of('TeacherIndex') },
  teacherDetail: { header: 'none', screen: of('TeacherDetail') },
  organizationAccountIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '账号管理' },
    screen: of('OrganizationAccountIndex'),
  },
  organizationAccountDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: of('OrganizationAccountDetail'),
  },
  OrganizationAccountBindIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '账号绑定' },
    screen: of('OrganizationAccountBindIndex'),
  },
  organizationAccountBindDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: of('OrganizationAccountBindDetail'),
  },
  organizationAuthIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '平台授权' },
    screen: of('OrganizationAuthIndex'),
  },
});
