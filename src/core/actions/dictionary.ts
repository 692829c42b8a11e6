import { type ApiReply, promisePostJson } from '../ajax';
import { operation, withReply } from '../operation';
import type { DepartmentTreeNode, GroupTreeNode } from '../store/dic';
import type { Action, Deferred } from '../store/dispatch';
import type { Wire } from '../types';

/** Loads groups of codes, such as "Grade"; the reply's `data` holds each group's entries under its name. */
export const loadDictionary = operation({
  path: 'Dictionary/ClientLoadDictionarys',
  body: (groupNames: string[]) => ({ groupNames: groupNames.join(',') }),
  action: withReply('LOAD_DICTIONARY'),
});

/**
 * Loads the provinces, cities and districts of a country. The server sends only the tree, without `result: true`, so
 * the promise always rejects: with the tree, which is an array, or with a failure reply.
 */
export const loadDistrictTree =
  (country: string): Deferred<Promise<ApiReply>> =>
  (dispatch) => {
    const request = promisePostJson('Dictionary/ClientLoadDistrictDictionarys', { country });
    request.catch((tree) => {
      if (Array.isArray(tree)) dispatch({ type: 'LOAD_DistrictDICTIONARY', data: { [country]: tree } });
    });
    return request;
  };

/** Clears the dictionaries if they are more than a day old. */
export const clearDictionary = (): Action => ({ type: 'CLEAR_DICTIONARY', data: [] });

export const setDepartmentDicFull = (tree: DepartmentTreeNode[]): Action => ({
  type: 'SET_DEPARTMENT_DIC_FULL',
  data: tree,
});

export const setGroupDicFull = (tree: GroupTreeNode[]): Action => ({ type: 'SET_USER_GROUPS', data: tree });

export const departmentTree = (nodes: Wire): DepartmentTreeNode[] =>
  (Array.isArray(nodes) ? nodes : []).map(
    ({ Department: { DepartmentName, Depth, DepartmentID, userList } = {} as Wire, Child }) => ({
      label: DepartmentName,
      depth: Depth,
      value: DepartmentID,
      ...(userList && { users: userList.map((user: Wire) => ({ label: user.RealName, value: user.UserID })) }),
      ...(Child?.length > 0 && { children: departmentTree(Child) }),
    }),
  );

/** The departments of headquarters with their staff, for the contacts picker. */
export const departmentDicFullQuery = operation({
  path: '/SSO/VarNoDepartmentList',
  action: (data) => (data?.data_list?.length > 0 ? setDepartmentDicFull(departmentTree(data.data_list)) : undefined),
});
