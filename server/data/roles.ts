/*
 * Gives every organisation its roles from one of two templates and works out which menus a user
 * sees. The test in each template row picks the first holders among the organisation's staff. From
 * then on `userIDs` in the table is what counts: `grantRoles` changes it in place, and `rolesOf`
 * and `menusOf` read it on each call.
 */
import { day, guid, table } from '../kit';
import { administration, familyMenu, functionsOf, headquartersMenu, schoolMenu, sendMenu } from './menus';
import { HEADQUARTERS, organisations } from './organisations';
import { staffOf, type User, users } from './people';

export interface Role {
  RoleID: string;
  RoleName: string;
  Description: string;
  Status: number;
  /** 1 for a role of the system, which can't be edited. */
  IsInternal: number;
  /** Menu keys. */
  functions: string[];
  userIDs: string[];
  organization_id: string;
  createdDate: string;
}

/**
 * `holds` only chooses the members when the table is built; it isn't consulted again after
 * `grantRoles`.
 */
type Row = [name: string, describe: string, functions: string[], holds: (user: User) => boolean, internal?: boolean];

/**
 * The office menus that the school roles below share, without keys that contain "Query" or
 * "Notification".
 */
const everyday = functionsOf(schoolMenu, 'OfficeManage', 'Others', 'News').filter(
  (key) => !/Query|Notification/.test(key),
);

/**
 * Subtracted from the headquarters menu to get the functions of ordinary staff.
 */
const administrative = new Set(functionsOf(administration));

/**
 * The tests may overlap. The engineer whose position is 信息部工程师 matches both the second and the
 * third row, so he regains some administration menus through the latter.
 */
const headquarters: Row[] = [
  [
    '系统管理员',
    '管理组织、盟校、账号与权限',
    functionsOf(headquartersMenu),
    (user) => user.loginname === 'admin',
    true,
  ],
  [
    '总部员工',
    '日常办公与教研',
    functionsOf(headquartersMenu).filter((key) => !administrative.has(key)),
    (user) => user.loginname !== 'admin',
  ],
  [
    '信息部值班',
    '处理盟校账号问题',
    functionsOf(administration, 'PlatformManage'),
    (user) => user.position.includes('信息部'),
  ],
];

/**
 * Each test checks a different `user_type`, so a member of staff starts with exactly one of these
 * roles.
 */
const school: Row[] = [
  ['校长', '管理整所盟校', functionsOf(schoolMenu), (user) => user.user_type === 5, true],
  [
    '教师',
    '上课、点评与家校沟通',
    [
      'Teach_CourseMyClass',
      'Teach_ScheduleSearch',
      'Make_Up_Lesson',
      'Route_TeacherTeachScheduleKQList',
      'Route_TeacherTeachRecords',
      ...functionsOf(schoolMenu, 'Service', 'TeacherStudy'),
      ...everyday,
    ].filter((key) => key !== 'PrincipalStudyResourceAPP'),
    (user) => user.user_type === 4,
  ],
  [
    '课程顾问',
    '招生咨询与报名交费',
    [...functionsOf(schoolMenu, 'Recruit', 'Signup', 'Service'), 'Make_Up_Lesson', ...everyday],
    (user) => user.user_type === 7,
  ],
  ['库管员', '教材与教具的出入库', everyday, (user) => user.user_type === 2],
];

export const roles = table<Role>('RoleID', () =>
  organisations.rows.flatMap(({ orgID }) =>
    (orgID === HEADQUARTERS ? headquarters : school).map(([RoleName, Description, functions, holds, internal]) => ({
      RoleID: guid(`role/${orgID}/${RoleName}`),
      RoleName,
      Description,
      Status: 1,
      IsInternal: internal ? 1 : 0,
      functions,
      userIDs: staffOf(orgID)
        .filter(holds)
        .map((user) => user.uid),
      organization_id: orgID,
      createdDate: day(-700),
    })),
  ),
);

/**
 * Includes roles with any `Status`; `menusOf` drops the inactive ones itself.
 */
export const rolesOf = (user: User) => roles.rows.filter((role) => role.userIDs.includes(user.uid));

/** Replaces the user's roles. */
export function grantRoles(uid: string, roleIDs: string[]) {
  // Visits every role, so one that is missing from `roleIDs` loses the user, and an empty list
  // removes all roles. Taking the uid out before appending it prevents duplicates when the user
  // already holds the role.
  for (const role of roles.rows) {
    const others = role.userIDs.filter((id) => id !== uid);
    role.userIDs = roleIDs.includes(role.RoleID) ? [...others, uid] : others;
  }
}

/** The menus that the user's roles give access to. */
export function menusOf(user: User) {
  // Students never get a role when the table is built, as `staffOf` leaves them out, so they
  // receive the whole family menu.
  if (user.user_type === 1) return sendMenu(familyMenu, new Set(functionsOf(familyMenu)));
  const granted = rolesOf(user).filter((role) => role.Status === 1);
  // Roles add up: a function is available as soon as one active role contains it. Without any
  // active role the set is empty.
  const functions = new Set(granted.flatMap((role) => role.functions));
  return sendMenu(user.user_type === 3 ? headquartersMenu : schoolMenu, functions);
}

roles.refersTo({ userIDs: users, organization_id: organisations });
