import { useMemo } from 'react';
import { awaitedList } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import { type DiscountActivity, pay_GetActivityList } from '@/core/actions/payment';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { split } from '@/core/utils/values';

/**
 * Options that depend on other fields of the form, which make up the `query`. Without a query nothing is loaded. While
 * a new query is loading there are no options: with the prices of the previous campus, a payment would be saved wrong.
 */
export function useChoices<Row, Query>(load: (query: Query) => Promise<Outcome & { rows: Row[] }>, query?: Query) {
  const key = JSON.stringify(query);
  const { reply, replyQuery, loading, failed, reload } = useLoaded(
    () => (query === undefined ? undefined : load(query)),
    key,
  );
  const rows: Row[] | undefined = key !== undefined && replyQuery === key ? reply?.rows : undefined;
  const absent = useMemo(
    () => (key === undefined ? [] : awaitedList<Row>(failed ? reload : undefined)),
    [key, failed, reload],
  );
  /** `options` is for a picker, which shows by itself that the rows are loading or failed to load. */
  return { rows, options: rows ?? absent, loading, failed, reload };
}

/** The discount activities of a campus on a date; with `course` only those for that course. */
export function useActivities(date: string | undefined, schoolId: string | undefined, course?: string) {
  const isAsked = date?.length === 10 && schoolId && schoolId.length > 10;
  const { rows, loading, failed, reload } = useChoices<DiscountActivity, Parameters<typeof pay_GetActivityList>[0]>(
    (search) => call(pay_GetActivityList(search)),
    isAsked ? { beginDate: date, endDate: date, schoolId } : undefined,
  );
  const offered = rows?.filter(
    ({ Schools, Course }) =>
      split(Schools).includes(schoolId ?? '') && (course === undefined || split(Course).includes(course)),
  );
  return { offered, loading, failed, reload };
}

export type Activities = ReturnType<typeof useActivities>;
