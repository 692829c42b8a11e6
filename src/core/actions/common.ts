import { postJsonAsync } from '../ajax';
import { operation } from '../operation';
import type { PageSearch } from '../store/lists';

/** Reports the stack of an uncaught error to the main server. The response doesn't matter. */
export const reportError = (message: string) => postJsonAsync('App/ReportError', { message });

export const school_list_query = operation({
  path: 'Dropdown/SimpleSchoolByUserList',
  body: (condition: PageSearch) => ({ condition }),
});

interface StaffSearch {
  Keyword?: string;
  /** Searches the headquarters staff, otherwise the staff of the user's own school. */
  isHQ?: boolean;
}

/** The rows are groups, each with `users`. */
export const user_list_query_by_orgType = operation({
  path: (options: StaffSearch) => (options.isHQ ? 'notice/UserList_zb' : 'notice/SchoolUserList'),
  body: (options) => ({ realName: options.Keyword, ...(options.isHQ && { options }) }),
});

// Pickers pass a search condition to every query, but the server has none for these and always returns everybody.
type IgnoredCondition = [condition?: object];

export const user_list_query_by_same_coursegroup = operation<IgnoredCondition>({
  path: 'Dropdown/SimpleSameCourseGroupUserListByCurrentUser',
});

export const user_list_query_by_same_department = operation<IgnoredCondition>({
  path: 'Dropdown/SimpleSameDepartmentUserListByCurrentUser',
});

export const user_list_query_by_same_school = operation<IgnoredCondition>({
  path: 'Dropdown/SimpleSameSchoolUserListByCurrentUser',
});
