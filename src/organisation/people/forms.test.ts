import { sentBy } from '@/common/record/testing';
import { account } from './accounts';
import { binding } from './bindings';
import { type EmployeeRow, employee } from './employees';
import { platform } from './platform';
import { role } from './roles';

jest.mock('@/core/ajax', () => ({ promisePostJson: jest.fn() }));

const staff: EmployeeRow = {
  employee: { EmployeesID: 'e1', Status: 1, PositionValue: '4,2', PositionName: '教研员,旧称' },
  user: {
    uid: 'u1',
    realname: '许安然',
    username: 'hq.xu',
    gender: 2,
    mobile: '13800000000',
    department_id: 'd1',
    PartTimeDepartmentID: 'd2,d3',
    biz_icon: 'stored.png',
    icon: 'http://shown.png',
  },
  role_list: [
    { value: 'r1', label: '总部员工' },
    { value: 'r2', label: '值班' },
  ],
  entryDateStr: '2020-1-5',
};
const Position = ['总经理', '系统管理员', '教研部主任', '教研员'].map((label, at) => ({ value: at + 1, label }));

test('an employee that was not touched is saved as it came, positions in the order and words of the dictionary', () => {
  const { path, body } = sentBy(employee, staff, {}, { Position });
  expect(path).toBe('sso/saveEmployeeUserInfo');
  expect(body.obj).toEqual({
    UserID: 'e1',
    RealName: '许安然',
    Sex: 2,
    DepartmentID: 'd1',
    PartTimeDepartmentID: ['d2', 'd3'],
    PositionValue: '2,4',
    PositionName: '系统管理员,教研员',
    UserName: 'hq.xu',
    MobilePhone: '13800000000',
    EntryDate: '2020-01-05',
    Status: 1,
    Photo: 'stored.png',
    AdminsCompanyInfo: '',
    UserType: 3,
    roleIds: 'r1,r2,',
  });
});

test('positions survive a dictionary that did not come; what nobody said is left out', () => {
  expect(sentBy(employee, staff).body.obj).toMatchObject({ PositionValue: '4,2', PositionName: '教研员,旧称' });
  const { obj } = sentBy(employee, {}, { roles: ['r1'] }).body;
  expect(obj).toMatchObject({ Sex: 1, Status: 1, roleIds: 'r1,' });
  for (const key of ['UserID', 'PartTimeDepartmentID', 'Email', 'DutyDescribe', 'Photo'])
    expect(obj).not.toHaveProperty(key);
  expect(sentBy(employee, staff, { PartTimeDepartmentID: [] }).body.obj.PartTimeDepartmentID).toEqual([]);
});

test('a role keeps what the list gave, with its functions in place of their number', () => {
  const row = { RoleID: 'r1', RoleName: '值班', Status: 0, IsInternal: 0, Functions: 4, Persons: 2, userList: [] };
  expect(sentBy(role, row, { Functions: ['OU_RoleManage'] }).body).toEqual({ ...row, Functions: ['OU_RoleManage'] });
  expect(sentBy(role, {}, { RoleName: '新' }).body).toEqual({ RoleName: '新', Status: 1, Functions: [], userList: [] });
});

test('an account belongs to the school that was picked, and stays with the one it has', () => {
  const row = {
    UserInfo: { uid: 'u1', username: 'principal', realname: '周', gender: 1, status: 1, biz_icon: 'p.png' },
    Org: { org: { OrganizationID: 'o1', OrganizationName: '西溪' } },
  };
  expect(sentBy(account, row).body).toEqual({
    UserID: 'u1',
    OrganizationID: 'o1',
    RealName: '周',
    Sex: 1,
    UserName: 'principal',
    MobilePhone: '',
    Status: 1,
    Photo: 'p.png',
  });
  const created = sentBy(account, {}, { school: { value: 'o2', label: '海风' } }).body;
  expect(created.OrganizationID).toBe('o2');
  expect(created).not.toHaveProperty('UserID');
});

test('a binding names both accounts, and the platform is opened with a digit as text', () => {
  const vice = { value: 'u2', label: 'teacher' };
  const main = { userid: 'u1', username: 'principal', realname: '周' };
  expect(sentBy(binding, main, { vice }).body).toEqual({ MainUserID: 'u1', ViceUserID: 'u2' });

  const school = (PlatformAuthorizationStatus: number) => ({
    org: { OrganizationID: 'o1', OrganizationName: '西溪', Status: 1, PlatformAuthorizationStatus },
  });
  expect(sentBy(platform, school(1)).body).toEqual({ orgID: 'o1', status: '1' });
  expect(sentBy(platform, school(2)).body).toEqual({ orgID: 'o1', status: '0' });
});
