import { type ApiReply, promisePostJson } from '../ajax';
import { operation, withReply } from '../operation';
import type { DepartmentTreeNode, GroupTreeNode } from '../store/dic';
import type { Action, Deferred } from '../store/dispatch';

/** Loads groups of codes, such as "Grade"; the reply's `data` holds each group's entries under its name. */
export const loadDictionary = operation({
  path: 'Dictionary/ClientLoadDictionarys',
  body: (groupNames: string[]) => ({ groupNames: groupNames.join(',') }),
  action: withReply('LOAD_DICTIONARY'),
});

/**
 * Loads the provinces, cities and districts of a country. The server answers with the bare tree instead of a reply, so
 * the promise rejects, and what it rejects with is the tree: take it when it is a list.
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

/** Empties the dictionaries when they have been kept for more than a day. */
export const clearDictionary = (): Action => ({ type: 'CLEAR_DICTIONARY', data: [] });

export const setDepartmentDicFull = (tree: DepartmentTreeNode[]): Action => ({
  type: 'SET_DEPARTMENT_DIC_FULL',
  data: tree,
});

export const setGroupDicFull = (tree: GroupTreeNode[]): Action => ({ type: 'SET_USER_GROUPS', data: tree });
