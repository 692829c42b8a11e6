/*
 * Answers the requests about staff: headquarters employees, teachers and the accounts of
 * organisations. The three save operations hand their form to savePerson, which checks it, merges
 * it into the users table and returns either the saved user or the text of a refusal; done turns
 * that into the answer. Employees and teachers are then granted their roles, which needs the uid
 * of the saved person. The lists run the other way: rows are narrowed by status and search, put
 * into the format of their screen by an item function, and cut into pages.
 */
import type { Wire } from '@/core/types';
import { departments } from '../data/departments';
import { codeOf } from '../data/dictionaries';
import { HEADQUARTERS, organisations } from '../data/organisations';
import { resetPassword } from '../data/passwords';
import { departmentAt, isStaff, type PersonFile, principalsOf, staffOf, type User, users } from '../data/people';
import { grantRoles, rolesOf } from '../data/roles';
import { placesOf, schools } from '../data/schools';
import { addressOf, day, idsOf, matching, newId, type Operations, ok, page, refuse, withStatus } from '../kit';
import { portrait } from '../pages/pictures';

const roleOptions = (user: User) => rolesOf(user).map((role) => ({ value: role.RoleID, label: role.RoleName }));

/** The account in the format of the administration screens. */
const account = (user: User) => ({
  uid: user.uid,
  realname: user.realname,
  name: user.realname,
  username: user.loginname,
  gender: user.gender,
  mobile: user.phone_full,
  email: user.email,
  icon: user.icon,
  biz_icon: user.icon,
  user_type: user.user_type,
  department_id: user.department_id,
  department_name: departments.get(user.department_id)?.DepartmentName ?? '',
  PartTimeDepartmentID: user.details.PartTimeDepartmentID ?? [],
  CompanyInfo: user.details.CompanyInfo ?? '',
  AdminsCompanyInfo: user.details.AdminsCompanyInfo ?? '',
  status: user.Status,
  stopRemark: user.details.StopRemark ?? '',
});

/**
 * PositionValue is derived, not stored: the titles in position are split, turned into codes and
 * joined with commas. The position filter in sso/employeeUserList reads this derived field.
 */
const employeeItem = (user: User) => ({
  employee: {
    EmployeesID: user.uid,
    Status: user.Status,
    PositionValue: idsOf(user.position)
      .map((title) => codeOf('Position', title))
      .join(),
    PositionName: user.position,
    DutyDescribe: user.details.DutyDescribe ?? '',
  },
  user: account(user),
  role_list: roleOptions(user),
  entryDateStr: user.EntryDate,
});

/**
 * Videos, with FileType 2, get a play_url and no full_url_simple; the other types get the reverse.
 * The numbers are those that filesOf writes when a teacher is saved.
 */
const fileItem = ({ path, FileType }: PersonFile) => ({
  full_url: addressOf(path),
  relative_url: path,
  full_url_simple: FileType === 2 ? null : addressOf(path),
  play_url: FileType === 2 ? addressOf(path) : '',
  FileType,
});

function teacherItem(user: User): Wire {
  // The three file lists are taken out so that the spread of details below carries only the
  // remaining fields; they go out separately through fileItem. The defaults cover people whose
  // details have no such lists.
  const { pictures = [], videos = [], certificates = [], ...details } = user.details;
  const campus = schools.get(user.campusID);
  return {
    teacher: {
      ...details,
      TeacherID: user.uid,
      Status: user.Status,
      DefaultSchoolID: campus?.SchoolID ?? '',
      DefaultSchoolName: campus?.SchoolName ?? '',
      IsTeacher: user.enable_teaching ? 1 : 0,
      EntryDate: user.EntryDate,
    },
    user: account(user),
    role_list: roleOptions(user),
    schoolList: campus ? [{ value: campus.SchoolID }] : [],
    pic_files: pictures.map(fileItem),
    video_files: videos.map(fileItem),
    certificate_files: certificates.map(fileItem),
  };
}

const accountItem = (user: User) => {
  const org = organisations.get(user.organization_id);
  const masterList = principalsOf(user.organization_id).map((other) => ({ realName: other.realname }));
  return {
    UserInfo: account(user),
    Employee: { employee: { PositionName: user.position } },
    Org: { org: { OrganizationID: org?.orgID, OrganizationName: org?.orgName }, masterList },
  };
};

/** Updates a person with the values of a form, or creates a new one. */
function savePerson(id: unknown, sent: Wire, more: Partial<User>): User | string {
  const stored = users.get(id);
  // A form without UserName keeps the login name already stored.
  const loginname = sent.UserName ?? stored?.loginname;
  if (!sent.RealName) return '请输入姓名';
  // A login name has to be unique only within one organisation. Comparing the uid leaves out the
  // person being edited; for a new person stored is undefined, so every namesake in the
  // organisation counts.
  const taken = users.rows.some(
    (other) =>
      other.loginname === loginname && other.uid !== stored?.uid && other.organization_id === more.organization_id,
  );
  if (taken) return '该账号已存在';
  // Passwords belong to login names, not to people. One is set only for a login name that nobody
  // has yet, so an edit, or a second account with the same name in another organisation, leaves
  // the existing password alone. This must run before the save, after which the person's own row
  // would match.
  if (!users.rows.some((other) => other.loginname === loginname)) resetPassword(loginname);
  const gender = Number(sent.Sex ?? 1);
  const icon = sent.Photo ? addressOf(sent.Photo) : portrait(sent.RealName, gender);
  // Later spreads win: defaults first, then the stored person, the form, and finally more. The
  // email changes only if the form sends one. details is merged separately and last, because
  // more.details would otherwise replace all the stored details.
  return users.save({
    nick_name: '',
    birthday: '',
    department_id: '',
    courseTeamIDs: [],
    campusID: '',
    position: '',
    enable_teaching: false,
    email: '',
    ...stored,
    uid: stored?.uid ?? newId(),
    loginname,
    realname: sent.RealName,
    name: sent.RealName,
    chinese_name: sent.RealName,
    gender,
    phone: sent.MobilePhone,
    phone_full: sent.MobilePhone,
    icon,
    icon_large: icon,
    Status: Number(sent.Status ?? 1),
    EntryDate: sent.EntryDate || day(),
    ...(sent.Email !== undefined && { email: sent.Email }),
    ...more,
    details: { ...stored?.details, ...more.details },
  });
}

const filesOf = (paths: unknown, FileType: number) => idsOf(paths).map((path) => ({ path, FileType }));

/**
 * Both spellings of each field are read, the capitalised one first. Each match works on the result
 * of the one before, so a row has to pass all three.
 */
function search(rows: User[], { RealName, realname, UserName, userName, MobilePhone, mobilePhone }: Wire) {
  const named = matching(rows, RealName ?? realname, 'realname');
  return matching(matching(named, UserName ?? userName, 'loginname'), MobilePhone ?? mobilePhone, 'phone_full');
}

const done = (saved: User | string) => (typeof saved === 'string' ? refuse(saved) : ok());

export const operations: Operations = {
  'sso/employeeUserList': (body) => {
    let rows = search(withStatus(staffOf(HEADQUARTERS), body.Status), body);
    if (body.DepartmentID) rows = rows.filter((user) => user.department_id === body.DepartmentID);
    const items = rows.map(employeeItem);
    const position = body.PositionValue;
    // This filter runs on the finished items because the codes exist only there. Splitting
    // PositionValue compares whole codes, so 1 doesn't match 11, and String is needed because
    // includes doesn't convert a number.
    return page(
      position ? items.filter((item) => idsOf(item.employee.PositionValue).includes(String(position))) : items,
      body,
    );
  },
  'sso/saveEmployeeUserInfo': ({ obj }: Wire) => {
    const saved = savePerson(obj.UserID, obj, {
      organization_id: HEADQUARTERS,
      user_type: 3,
      department_id: obj.DepartmentID,
      position: obj.PositionName,
      details: {
        DutyDescribe: obj.DutyDescribe,
        CompanyInfo: obj.CompanyInfo,
        AdminsCompanyInfo: obj.AdminsCompanyInfo,
        PartTimeDepartmentID: obj.PartTimeDepartmentID,
      },
    });
    if (typeof saved !== 'string') grantRoles(saved.uid, idsOf(obj.roleIds));
    return done(saved);
  },
  'sso/deleteEmployeeUserInfo': ({ recordID }) => users.remove(recordID),
  'sso/userResetPassword': ({ userId }) => {
    const user = users.get(userId);
    return user ? ok({ pwd: resetPassword(user.loginname) }) : refuse('该账号已被删除');
  },
  'sso/teacherList': (body, me) => {
    let rows = search(withStatus(staffOf(me.organization_id), body.teacherStatus), body);
    if (body.schoolId) rows = rows.filter((user) => user.campusID === body.schoolId);
    // A missing value becomes -1 and filters nothing, 0 keeps the teachers without certificates,
    // and 1 keeps those with at least one.
    const certified = Number(body.teacherCertificate ?? -1);
    if (certified >= 0) rows = rows.filter((user) => Boolean(user.details.certificates?.length) === Boolean(certified));
    return page(rows.map(teacherItem), body, { all_school_list: placesOf(me).map((school) => ({ school })) });
  },
  'sso/saveTeacher': ({ teacher }: Wire, me) => {
    const stored = users.get(teacher.TeacherID);
    // An edited teacher keeps the stored type, department and position; the defaults are for new
    // ones. With || a blank department or position also gives way to its default, whereas ??
    // replaces only a missing type.
    const saved = savePerson(teacher.TeacherID, teacher, {
      organization_id: me.organization_id,
      user_type: stored?.user_type ?? 4,
      department_id: stored?.department_id || departmentAt(me.organization_id, 4),
      position: stored?.position || '教师',
      campusID: teacher.DefaultSchoolID ?? '',
      enable_teaching: Number(teacher.IsTeacher) === 1,
      details: {
        IDCard: teacher.IDCard,
        Education: teacher.Education,
        BankCardNum: teacher.BankCardNum,
        Description: teacher.Description,
        pictures: filesOf(teacher.pic_files, 1),
        videos: filesOf(teacher.video_files, 2),
        certificates: filesOf(teacher.certificate_files, 3),
      },
    });
    if (typeof saved !== 'string') grantRoles(saved.uid, idsOf(teacher.roleIds));
    return done(saved);
  },
  'sso/deleteTeacher': ({ id }) => users.remove(id),
  'sso/OrganizationAccountList': (body) => {
    // Staff of all organisations except headquarters, not just the caller's own.
    const schoolStaff = users.rows.filter((user) => isStaff(user) && user.organization_id !== HEADQUARTERS);
    const items = search(withStatus(schoolStaff, body.Status), body).map(accountItem);
    const typed = String(body.OrganizationName ?? '');
    // An account whose organisation can't be found has no OrganizationName, so the test yields
    // undefined and the item is dropped even when no name was typed.
    return page(
      items.filter((item) => item.Org.org.OrganizationName?.includes(typed)),
      body,
    );
  },
  'sso/SaveOrganizationAccount': (body: Wire) => {
    const stored = users.get(body.UserID);
    // The organisation falls back to the stored one because savePerson compares it when it looks
    // for a taken login name.
    return done(
      savePerson(body.UserID, body, {
        organization_id: body.OrganizationID ?? stored?.organization_id,
        user_type: stored?.user_type ?? 5,
        position: stored?.position || '校长',
        details: { StopRemark: body.StopRemark },
      }),
    );
  },
};
