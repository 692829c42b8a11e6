/*
 * Two search screens built on `OptionPickerScreen`, one for campuses and one for people. Each
 * passes its route parameters through and supplies a `search` function that takes the typed
 * keyword, runs a query and returns the result with an added `options` list. Campuses and teachers
 * are searched by the server, while the colleague lists are fetched whole and narrowed on the
 * device.
 */
import { useSelector } from 'react-redux';
import {
  school_list_query,
  user_list_query_by_orgType,
  user_list_query_by_same_coursegroup,
  user_list_query_by_same_department,
  user_list_query_by_same_school,
} from '@/core/actions/common';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { Wire } from '@/core/types';
import { HEADQUARTERS } from '@/core/utils/people';
import { loadNameSearch } from '../form';
import { labelOf, type PickerOption } from '../form/options';
import type { ScreenProps } from '../navigation';
import { type MoreOptions, OptionPickerScreen } from './OptionPickerScreen';

/**
 * Shared by both server searches, which therefore ask for at most the first 15 rows. More results
 * are reached by a narrower keyword, not by paging.
 */
const firstPage = { pageIndex: 1, pageSize: 15 };

export interface MoreSchoolParams extends MoreOptions {
  isSingleSelectSchool?: boolean | number;
  /** The kind of campus to search. */
  school_type?: number;
}

/** All campuses, for filters that show only some. */
export const MoreSchool = ({ params }: ScreenProps<'moreSchool'>) => (
  <OptionPickerScreen
    {...params}
    kind={1}
    title="学习校区"
    noun="校区"
    single={Boolean(params.isSingleSelectSchool)}
    search={async (SchoolName) => {
      // Without a `school_type` the query is sent with 0. `??` also lets an explicit 0 through
      // unchanged.
      const found = await call(school_list_query({ SchoolName, ...firstPage, Type: params.school_type ?? 0 }));
      return { ...found, options: found.rows };
    }}
  />
);

export interface MoreTeacherParams extends MoreOptions {
  isSignleSelectTeacher?: boolean | number;
  /** The title of the screen. Some titles also select the people to search. */
  title?: string;
  is_staff?: boolean | number;
}

/** The server always sends all of them, so they are filtered by keyword here. */
const colleagues: Record<string, typeof user_list_query_by_same_department> = {
  部门成员: user_list_query_by_same_department,
  校区成员: user_list_query_by_same_school,
  课程组成员: user_list_query_by_same_coursegroup,
};

/** All teachers or colleagues, for filters that show only some. */
export function MoreTeacher({ params }: ScreenProps<'moreTeacher'>) {
  const isHQ = useSelector((state: RootState) => state.user.userInfo?.organization_id === HEADQUARTERS);
  const { title = '', is_staff } = params;

  const search = async (Keyword: string) => {
    // The lookup needs the exact title: 部门成员 leads to the department query, while an empty or
    // different title finds nothing and falls through to the teacher search. Rewording a title
    // therefore changes which people are listed.
    const sameGroup = colleagues[title];
    if (sameGroup) {
      // The people and the name matcher don't depend on each other, so they load side by side.
      // Filtering needs both, and a failure of either one rejects the search.
      const [found, nameMatches] = await Promise.all([call(sameGroup()), loadNameSearch()]);
      return { ...found, options: found.rows.filter((option) => nameMatches(labelOf(option), Keyword)) };
    }
    const condition = { Keyword, ...firstPage, isAll: is_staff, isHQ };
    const found = await call(user_list_query_by_orgType(condition));
    // The rows are groups, not people. Groups of 2 and 3 users become one list of 5, and a group
    // without `users` adds nothing.
    const people = found.rows.flatMap((group) => group.users ?? []);
    return { ...found, options: people.map(asOption) };
  };
  return (
    <OptionPickerScreen
      {...params}
      kind={2}
      title={title || '代课老师'}
      noun="教师"
      single={Boolean(params.isSignleSelectTeacher)}
      search={search}
    />
  );
}

const asOption = ({ uid, realname }: Wire): PickerOption => ({ value: uid, label: realname, key: uid });
