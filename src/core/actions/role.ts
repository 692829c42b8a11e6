import { operation } from '../operation';
import type { Wire } from '../types';

export interface Role {
  /** Absent for a new role. */
  RoleID?: string;
  RoleName: string;
  Description?: string;
  /** 1 enabled, 0 disabled. */
  Status: number | string;
  /** 1 for a built-in role. */
  IsInternal?: number;
  /** Read: how many functions the role grants. Saved: their menu keys. */
  Functions?: number | string[];
  Persons?: number;
  userList?: { userID: string; realname: string; icon?: string }[];
}

/** Pickers spell the paging keys `PageIndex` and `PageSize`, the role list `pageIndex` and `pageSize`. */
export const getRoleList = operation({
  path: 'Role/GetRoleList',
  body: (search: Record<string, number | string>) => search,
  action: (data) => ({
    type: 'LOADED_ALL_ROLES',
    data: (data?.data_list ?? []).map((row: Wire) => ({ value: row.RoleID, label: row.RoleName })),
  }),
});

export const getRoleFunList = operation({
  path: 'Role/GetRoleFunList',
  mustExist: true,
  body: (roleID: string) => ({ roleID }),
});

export const saveRoleInfo = operation({
  path: 'Role/SaveRoleInfo',
  writes: true,
  body: (role: Role) => role,
});

export const deleteRoleInfo = operation({
  path: 'Role/DeleteRoleInfo',
  writes: true,
  body: (roleID: string) => ({ roleID }),
});

/** Gives the role to these people. */
export const grantRole = operation({
  path: '/SSO/RolesAddTeacher',
  writes: true,
  body: (roleId: string, teacherIds: string[]) => ({ roleId, teacherIds }),
});
