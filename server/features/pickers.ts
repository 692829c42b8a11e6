/*
 * Supplies the lists from which users pick people, schools or groups. Each request selects staff,
 * users or organisations, narrows them by a typed name or by the caller's own organisation or
 * department, and maps them to the shape that its picker expects. Nothing is stored or changed
 * here, and the groups of colleagues are worked out anew on each call.
 */
import type { Wire } from '@/core/types';
import { departments } from '../data/departments';
import { HEADQUARTERS, organisations } from '../data/organisations';
import { isStaff, principalsOf, staffOf, type User, users } from '../data/people';
import { guid, matching, type Operations, ok, page } from '../kit';

const person = (user: User) => ({ uid: user.uid, name: user.realname, realname: user.realname, icon: user.icon });
const asOption = (user: User) => ({ value: user.uid, label: user.realname });

/** People grouped by department, for the recipient pickers. */
function grouped(people: User[], body: Wire) {
  // The name search runs before the grouping, so departments without a match disappear. People
  // whose department isn't in the table appear in no group.
  const found = matching(people, body.realName, 'realname', 'loginname');
  const groups = departments.rows
    .map((department) => ({
      key: department.DepartmentName,
      users: found.filter((user) => user.department_id === department.DepartmentID).map(person),
    }))
    .filter((group) => group.users.length > 0);
  // The request isn't passed on as the search; only its page number is returned, or 1 if it is
  // missing, 0 or not a number.
  return page(groups, {}, { pageIndex: Number(body.PageIndex) || 1 });
}

const userInfo = (user: User) => ({
  uid: user.uid,
  realname: user.realname,
  icon: user.icon,
  department_name: departments.get(user.department_id)?.DepartmentName ?? '',
  mobile: user.phone_full,
});

/** The groups of colleagues that users can select as recipients. */
export const groupsOf = (org: string) => {
  const people = staffOf(org);
  // The ID is made from the organisation and the group name, so groups of the same name in two
  // organisations have different sources for theirs.
  const group = (Region: number, UserGroupName: string, members: User[]) => ({
    Region,
    UserGroupID: guid(`group/${org}/${UserGroupName}`),
    UserGroupName,
    userInfos: members.map((user) => ({ UserID: user.uid, RealName: user.realname })),
  });
  // The first group takes up to five people in staff order, the second those whose position
  // contains "教". Someone can be in both, and a group without members is still returned.
  return [
    group(1, '周例会成员', people.slice(0, 5)),
    group(
      2,
      org === HEADQUARTERS ? '教研小组' : '授课教师',
      people.filter((user) => user.position.includes('教')),
    ),
  ];
};

const principalItems = (org: string) =>
  principalsOf(org).map((user) => ({ realName: user.realname, telphone: user.phone_full }));

export const operations: Operations = {
  'notice/UserList_zb': (body) => grouped(staffOf(HEADQUARTERS), body),
  'notice/SchoolUserList': (body, me) => grouped(staffOf(me.organization_id), body),
  'Notice/OrganizationList_mx': (body) => {
    // These are organisations, with headquarters among them until the filter below removes it.
    const schools = matching(organisations.rows, body.organizationName, 'orgName', 'orgShortName');
    const rows = schools
      .filter((org) => org.orgID !== HEADQUARTERS)
      .map((org) => ({
        org: { OrganizationID: org.orgID, OrganizationName: org.orgName, masterList: principalItems(org.orgID) },
      }));
    return page(rows, body, { pageIndex: Number(body.PageIndex) || 1 });
  },
  'sso/userSearch': (body) =>
    page(matching(users.rows.filter(isStaff), body.keyword, 'realname', 'phone_full').map(userInfo), body),
  'Dropdown/SimpleSameDepartmentUserListByCurrentUser': (_body, me) =>
    page(
      staffOf(me.organization_id)
        .filter((user) => user.department_id === me.department_id)
        .map(asOption),
    ),
  'Dropdown/SimpleSameSchoolUserListByCurrentUser': (_body, me) => page(staffOf(me.organization_id).map(asOption)),
  'Dropdown/SimpleSameCourseGroupUserListByCurrentUser': (_body, me) =>
    page(
      staffOf(me.organization_id)
        .filter((user) => user.enable_teaching)
        .map(asOption),
    ),
  // A GET request; the client reads the list from `data.data`.
  'TeacherGroup/GetGroupList': ({ OrganiztionId }, me) => ok({ data: groupsOf(OrganiztionId || me.organization_id) }),
};
