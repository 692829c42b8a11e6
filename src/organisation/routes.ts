import { routes } from '@/common/navigation/types';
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

export interface OrganisationRoutes {
  departmentIndex: undefined;
  DepartmentDetail: Wire;
  employeeIndex: undefined;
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
  teacherDetail: RecordParams<TeacherRow>;
  organizationAccountIndex: undefined;
  organizationAccountDetail: RecordParams<AccountRow>;
  OrganizationAccountBindIndex: undefined;
  organizationAccountBindDetail: RecordParams<BindingRow>;
  organizationAuthIndex: undefined;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends OrganisationRoutes {}
}

const departments = () => import('./departments');
const memberSchools = () => import('./memberSchools');
const campuses = () => import('./campuses');
const kindergartens = () => import('./kindergartens');
const classRooms = () => import('./classRooms');
const people = () => import('./people');
const staff = () => import('./staff');

export const organisationRoutes = routes<OrganisationRoutes>({
  departmentIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '部门管理' },
    screen: () => departments().then((m) => m.DepartmentIndex),
  },
  DepartmentDetail: { header: 'standard', swipe: true, title: { key: 'Detail' } },
  employeeIndex: {
    header: 'standard',
    swipe: false,
    title: { key: '员工管理' },
    screen: () => people().then((m) => m.EmployeeIndex),
  },
  employeeDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => people().then((m) => m.EmployeeDetail),
  },
  organizationIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '盟校管理' },
    screen: () => memberSchools().then((m) => m.OrganizationIndex),
  },
  organizationDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => memberSchools().then((m) => m.OrganizationDetail),
  },
  school1Index: {
    header: 'standard',
    swipe: true,
    title: { key: '校区管理' },
    screen: () => campuses().then((m) => m.School1Index),
  },
  school1Detail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => campuses().then((m) => m.School1Detail),
  },
  schoolChildrenIndex: {
    header: 'standard',
    swipe: false,
    title: { key: '幼儿园管理' },
    screen: () => kindergartens().then((m) => m.SchoolChildrenIndex),
  },
  schoolChildrenDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => kindergartens().then((m) => m.SchoolChildrenDetail),
  },
  classRoomIndex: {
    header: 'standard',
    swipe: false,
    title: { key: '教室管理' },
    screen: () => classRooms().then((m) => m.ClassRoomIndex),
  },
  classRoomDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => classRooms().then((m) => m.ClassRoomDetail),
  },
  roleManageList: {
    header: 'standard',
    swipe: true,
    title: { key: 'RoleManage' },
    screen: () => people().then((m) => m.RoleManageList),
  },
  roleDetail: {
    header: 'standard',
    swipe: true,
    title: { key: 'Detail' },
    screen: () => people().then((m) => m.RoleDetail),
  },
  teacherIndex: {
    header: 'standard',
    swipe: false,
    title: { key: '员工管理' },
    screen: () => staff().then((m) => m.TeacherIndex),
  },
  teacherDetail: { header: 'none', screen: () => staff().then((m) => m.TeacherDetail) },
  organizationAccountIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '账号管理' },
    screen: () => people().then((m) => m.OrganizationAccountIndex),
  },
  organizationAccountDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => people().then((m) => m.OrganizationAccountDetail),
  },
  OrganizationAccountBindIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '账号绑定' },
    screen: () => people().then((m) => m.OrganizationAccountBindIndex),
  },
  organizationAccountBindDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => people().then((m) => m.OrganizationAccountBindDetail),
  },
  organizationAuthIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '平台授权' },
    screen: () => people().then((m) => m.OrganizationAuthIndex),
  },
});
