import { useEffect } from 'react';
import { PersonHead, PortraitField } from '@/common/people';
import { passwordReset } from '@/common/people/passwordReset';
import {
  anyOf,
  type Choice,
  type Fact,
  type Lists,
  menOrWomen,
  RecordDetail,
  RecordIndex,
  recordKind,
  statusOf,
} from '@/common/record';
import { employeeDelete, employeeListQuery, employeeSave } from '@/core/actions/employee';
import { departmentListFlatQuery } from '@/core/actions/organisation';
import { getRoleList } from '@/core/actions/role';
import { call } from '@/core/operation';
import { companyList } from '@/core/utils/companies';
import { showDate, today } from '@/core/utils/dates';
import { joinIds, split } from '@/core/utils/values';
import { DepartmentFields } from './DepartmentFields';
import { mobileField, searchedMobile } from './mobileFields';

/** A member of the headquarters staff: the account and the employment. */
export interface EmployeeRow {
  employee?: {
    EmployeesID: string;
    /** 1 employed. */
    Status: number | string;
    PositionValue?: string;
    PositionName?: string;
    DutyDescribe?: string;
  };
  user: {
    uid: string;
    realname: string;
    username: string;
    gender: number;
    mobile?: string;
    email?: string;
    icon?: string;
    biz_icon?: string;
    department_id?: string;
    department_name?: string;
    PartTimeDepartmentID?: string[] | string;
    CompanyInfo?: string;
    AdminsCompanyInfo?: string;
  };
  role_list?: Choice[];
  /** "2020-1-31". */
  entryDateStr?: string;
}

const STAFF = { UserType: 3, Status: -1 };

const employedOrNot: Choice[] = [
  { value: '1', label: '在职' },
  { value: '0', label: '离职' },
];
const employment = ({ employee }: EmployeeRow) => statusOf(employee?.Status, '在职', '离职');

/** The companies in the record that still exist. */
const companiesOf = (names: string | undefined) =>
  companyList()
    .map(({ value }) => value)
    .filter((value) => split(names).includes(value));

/** The positions from the record itself, for as long as the dictionary isn't loaded. */
const positionsOf = ({ employee }: Partial<EmployeeRow>): Choice[] => {
  const names = split(employee?.PositionName);
  return split(employee?.PositionValue).map((value, at) => ({ value, label: names[at] ?? value }));
};

/** In the order of the dictionary, not in that of selection. */
function chosenPositions(values: (string | number)[], row: Partial<EmployeeRow>, { Position = [] }: Lists) {
  const chosen = values.map(String);
  return (Position.length ? Position : positionsOf(row)).filter(({ value }) => chosen.includes(String(value)));
}

export const employee = recordKind({
  noun: '员工',
  idOf: ({ user }: EmployeeRow) => user?.uid,
  words: { empty: '没有符合搜索条件的内容', notSaved: '调用失败' },
  load: employeeListQuery,
  query: STAFF,
  keeps: (row) => row.employee,
  dictionaries: ['Position'],
  ownLists: {
    all_roles: {
      load: () => getRoleList({ PageIndex: 1, PageSize: 999, Status: 1 }),
      toChoice: ({ RoleID, RoleName }) => ({ value: RoleID, label: RoleName }),
    },
  },
  card: (row) => ({
    title: row.user.realname,
    beside: row.user.department_name,
    status: employment(row),
    facts: [['帐号', row.user.username]],
    avatar: { picture: row.user.icon, name: row.user.realname },
  }),

  detail: 'employeeDetail',
  above: ({ user: { realname, icon, gender, username } }) => (
    <PersonHead name={realname} picture={icon} gender={gender} label="账号" account={username} />
  ),
  facts: (row): Fact[] => [
    ['部门', row.user.department_name],
    ['职务', row.employee?.PositionName],
    ['职务简介', row.employee?.DutyDescribe],
    ['手机', row.user.mobile],
    ['邮箱', row.user.email],
    ['入职', row.entryDateStr],
    ['状态', employment(row).text],
  ],

  search: {
    fields: [
      { name: 'RealName', label: '姓名', hint: '请输入被搜索人的姓名', max: 20, isPerson: true },
      { name: 'PositionValue', label: '职务', type: 'pick', options: 'Position', search: true },
      { name: 'UserName', label: '帐号', hint: '请输入被搜索人的帐号', max: 11, rule: (text) => text.length > 7 },
      searchedMobile,
      { name: 'Status', label: '状态', type: 'radio', options: anyOf(employedOrNot) },
    ],
    start: { RealName: '', UserName: '', MobilePhone: '', Email: '', Status: -1 },
  },

  form: {
    start: (row: Partial<EmployeeRow>) => ({
      RealName: row.user?.realname ?? '',
      Sex: (row.user?.gender ?? 1) as number | string,
      DepartmentID: row.user?.department_id ?? '',
      PartTimeDepartmentID: row.user && [row.user.PartTimeDepartmentID ?? []].flat().flatMap((ids) => split(ids)),
      positions: positionsOf(row).map(({ value }) => value),
      CompanyInfo: companiesOf(row.user?.CompanyInfo)[0],
      businesses: companiesOf(row.user?.AdminsCompanyInfo),
      DutyDescribe: row.employee?.DutyDescribe,
      UserName: row.user?.username ?? '',
      MobilePhone: row.user?.mobile ?? '',
      Email: row.user?.email,
      EntryDate: row.user ? showDate(row.entryDateStr, true) : today(),
      roles: (row.role_list ?? []).map(({ value }) => value),
      Status: row.employee?.Status ?? 1,
      icon: row.user?.icon,
      Photo: row.user?.biz_icon,
    }),
    fields: [
      [
        { name: 'RealName', label: '姓名', max: 20, required: true, isPerson: true },
        { name: 'Sex', label: '性别', type: 'radio', options: menOrWomen },
        { type: 'own', name: 'DepartmentID', draw: (form) => <DepartmentFields {...form} /> },
        {
          name: 'positions',
          label: '职位',
          required: true,
          type: 'pickMany',
          options: 'Position',
          search: true,
          known: positionsOf,
        },
        { name: 'CompanyInfo', label: '所属公司', required: true, type: 'pick', options: companyList(), search: true },
        { name: 'businesses', label: '业务公司', type: 'pickMany', options: companyList(), search: true },
        { name: 'DutyDescribe', label: '职务简介', long: true },
      ],
      [
        {
          name: 'UserName',
          label: '账号',
          max: 20,
          required: true,
          rule: (text) => text.length > 5,
          when: (_, { user }) => !user?.username,
        },
        {
          type: 'fixed',
          name: 'account',
          label: '账号',
          text: ({ user }) => user.username,
          when: (_, { user }) => !!user?.username,
        },
        mobileField,
        { name: 'Email', label: '邮箱', max: 50, keyboard: 'email-address' },
        { name: 'EntryDate', label: '入职日期', required: true, type: 'date', min: new Date(1970, 0, 1) },
        {
          name: 'roles',
          label: '角色',
          required: true,
          type: 'pickMany',
          options: 'all_roles',
          done: 'Save',
          known: ({ role_list = [] }) => role_list,
          when: (_values, _row, { all_roles = [] }) => all_roles.length > 0,
        },
        { name: 'Status', label: '状态', type: 'radio', options: employedOrNot },
      ],
      [{ type: 'own', name: 'Photo', draw: (form) => <PortraitField {...form} /> }],
    ],
    check: ({ DepartmentID, positions, roles, EntryDate, CompanyInfo }) =>
      (!DepartmentID && '请选择部门') ||
      (!positions.length && '请选择职务') ||
      (!roles.length && '请选择角色') ||
      (!EntryDate && '请选择入职日期') ||
      (!CompanyInfo && '请选择所属公司'),
    save: ({ positions, businesses, roles, icon, ...values }, row, lists) => {
      const chosen = chosenPositions(positions, row, lists);
      return employeeSave({
        ...values,
        UserID: row.employee?.EmployeesID,
        PositionValue: joinIds(chosen.map(({ value }) => value)),
        PositionName: joinIds(chosen.map(({ label }) => label)),
        AdminsCompanyInfo: joinIds(businesses),
        UserType: 3,
        roleIds: joinIds(roles, { trailing: true }),
      });
    },
    remove: ({ user }) => employeeDelete(user.uid),
    removeQuestion: { title: '友情提示', message: '你确定要删除此员工吗？点击确定按钮删除此员工' },
    actions: [passwordReset('员工', ({ user }) => user.uid)],
  },
});

export function EmployeeIndex() {
  // Other screens select from the flat list of departments, so it is reloaded for them.
  useEffect(() => void call(departmentListFlatQuery()), []);
  return <RecordIndex of={employee} />;
}
export const EmployeeDetail = () => <RecordDetail of={employee} />;
