/*
 * Four screens list the logs of other people, and they differ only in the query they send, the
 * place where the list is stored and the people their filter offers. Each passes these to one
 * shared component, which gives the query to `useLogList` and loads the people separately. The
 * filter's choices go through `applyLogFilter` to become the search that the list then runs.
 * People and logs are requested independently, so neither request waits for the other.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { FilteredList, type OptionItem } from '@/common/filter';
import { useLoaded } from '@/common/hooks';
import {
  user_list_query_by_orgType,
  user_list_query_by_same_coursegroup,
  user_list_query_by_same_department,
  user_list_query_by_same_school,
} from '@/core/actions/common';
import {
  dr_SearchUserLogList0303,
  QueryDrByCourseGroup,
  QueryDrByDepartment,
  QueryDrBySchool,
} from '@/core/actions/worklogs';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import type { RootState } from '@/core/store';
import type { Wire } from '@/core/types';
import { HEADQUARTERS } from '@/core/utils/people';
import { applyLogFilter, teamLogs } from './logSearch';
import { type StoredLogs, useLogList } from './useLogList';

/**
 * A limit, not a fixed number: with 3 people loaded the filter gets 3, with 40 it gets the first 5
 * in the order of the reply.
 */
const CHIPS = 5;

interface Props {
  query: typeof QueryDrBySchool;
  stored: StoredLogs;
  /** The title of the filter's people; it also determines whom its "更多" searches. */
  peopleLabel: string;
  loadPeople: () => Promise<Outcome>;
}

/** Logs of other people. The server decides whose the user may see. */
function TeamLogs({ query, stored, peopleLabel, loadPeople }: Props) {
  const { list, drawRow } = useLogList({ first: teamLogs, stored, load: (body) => call(query(body)) });
  // The prefix is put on the message of each outcome, while the spread passes `ok`, `rows` and the
  // rest on as they came.
  const { rows } = useLoaded(() => loadPeople().then((came) => ({ ...came, message: `条件查询出错:${came.message}` })));
  // The filter keeps people that the user added as long as this list stays the same object.
  const teacher_list = useMemo((): OptionItem[] => rows.slice(0, CHIPS), [rows]);
  return (
    <FilteredList
      title="日志查询"
      list={list}
      filter={{
        is_time: '时间段',
        is_filter_name: '日志内容',
        is_teacher: peopleLabel,
        teacher_list,
        is_staff: true,
        is_log_type: true,
      }}
      searchOf={applyLogFilter}
    >
      {drawRow}
    </FilteredList>
  );
}

export function UserLogQuery() {
  const isHQ = useSelector((state: RootState) => state.user.userInfo?.organization_id === HEADQUARTERS);
  const loadPeople = async () => {
    const everybody = { pageIndex: 1, pageSize: 99, isAll: true, isHQ };
    const came = await call(user_list_query_by_orgType(everybody));
    // A group without `users` adds nothing. Groups of 3 and 4 users become 7 rows, and a person
    // who is in two groups appears twice, since nothing removes duplicates.
    const people = came.rows.flatMap((group) => group.users ?? []);
    return { ...came, rows: people.map(({ uid, realname }: Wire) => ({ key: uid, value: uid, label: realname })) };
  };
  return (
    <TeamLogs
      query={dr_SearchUserLogList0303}
      stored="data_list_query"
      peopleLabel="团队成员"
      loadPeople={loadPeople}
    />
  );
}

/**
 * Unlike in `UserLogQuery`, the rows of the reply are used as they are, so they must already have
 * the shape of the filter's options.
 */
export const UserLogSchoolQuery = () => (
  <TeamLogs
    query={QueryDrBySchool}
    stored="data_list_school"
    peopleLabel="校区成员"
    loadPeople={() => call(user_list_query_by_same_school())}
  />
);

export const UserLogCourseGroupQuery = () => (
  <TeamLogs
    query={QueryDrByCourseGroup}
    stored="data_list_coursegroup"
    peopleLabel="课程组成员"
    loadPeople={() => call(user_list_query_by_same_coursegroup())}
  />
);

export const UserLogDepartmentQuery = () => (
  <TeamLogs
    query={QueryDrByDepartment}
    stored="data_list_department"
    peopleLabel="部门成员"
    loadPeople={() => call(user_list_query_by_same_department())}
  />
);
