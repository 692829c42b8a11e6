/*
 * Answers the role requests from the roles table, with a page, ok or a refusal as the result. A
 * role row holds both its function ids and the ids of the people who have it. Saving a role
 * changes the functions and keeps the holders, while SSO/RolesAddTeacher changes just the holders.
 * The list looks the holders up in users at request time.
 */
import { users } from '../data/people';
import { type Role, roles } from '../data/roles';
import { day, idsOf, type Operations, ok, page, refuse } from '../kit';

const shown = (role: Role) => {
  // An id without a user is dropped, so Persons can be lower than the number of stored ids: three
  // ids with one unknown give 2.
  const people = role.userIDs.flatMap((uid) => users.get(uid) ?? []);
  return {
    RoleID: role.RoleID,
    RoleName: role.RoleName,
    Description: role.Description,
    Status: role.Status,
    IsInternal: role.IsInternal,
    Functions: role.functions.length,
    Persons: people.length,
    userList: people.map(({ uid, realname, icon }) => ({ userID: uid, realname, icon })),
  };
};

export const operations: Operations = {
  'Role/GetRoleList': (body, me) => {
    // Either spelling is accepted, and a negative or absent value turns the status filter off,
    // while 0 is a real status to filter by.
    const status = body.status ?? body.Status ?? -1;
    const mine = roles.rows.filter((role) => role.organization_id === me.organization_id);
    return page(mine.filter((role) => Number(status) < 0 || role.Status === Number(status)).map(shown), body);
  },
  'Role/GetRoleFunList': ({ roleID }) => page(roles.get(roleID)?.functions ?? []),
  'Role/SaveRoleInfo': ({ RoleID, RoleName, Description = '', Status, Functions }, me) => {
    const stored = roles.get(RoleID);
    if (stored?.IsInternal) return refuse('内置角色不能修改');
    // The spread order decides who wins: the defaults above it serve a new role, the stored row
    // keeps its holders, organisation and creation day, and the sent fields below it override
    // both.
    roles.save({
      IsInternal: 0,
      userIDs: [],
      organization_id: me.organization_id,
      createdDate: day(),
      ...stored,
      RoleID,
      RoleName,
      Description,
      Status: Number(Status),
      functions: idsOf(Functions),
    });
    return ok();
  },
  'Role/DeleteRoleInfo': ({ roleID }) => {
    const role = roles.get(roleID);
    if (role?.IsInternal) return refuse('内置角色不能删除');
    if (role?.userIDs.length) return refuse('还有人持有此角色，不能删除');
    roles.remove(roleID);
    return ok();
  },
  'SSO/RolesAddTeacher': ({ roleId, teacherIds }) => {
    const role = roles.get(roleId);
    if (!role) return refuse('该角色已被删除');
    // The sent ids replace the holders as a whole, so an id left out is no longer a holder.
    role.userIDs = idsOf(teacherIds);
    return ok();
  },
};
