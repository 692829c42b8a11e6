import { useEffect, useEffectEvent, useRef } from 'react';
import { Toast, toast } from '@/common/dialog';
import { useLoaded } from '@/common/hooks';
import { type DiscountActivity, pay_GetActivityList } from '@/core/actions/payment';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { showDate } from '@/core/utils/dates';
import { split } from '@/core/utils/values';

/**
 * Options that depend on other fields of the form, which make up the `query`. Without a query nothing is loaded. While
 * a new query is loading there are no options: with the prices of the previous campus, a payment would be saved wrong.
 */
export function useChoices<Row, Query>(load: (query: Query) => Promise<Outcome & { rows: Row[] }>, query?: Query) {
  const key = JSON.stringify(query);
  const { reply, rows, loading, failed, reload } = useLoaded(
    () => (query === undefined ? undefined : load(query)),
    key,
  );
  const options: Row[] = rows;
  /** `options` is for a picker, which shows by itself that the rows are loading or failed to load. */
  return { rows: reply && options, options, loading, failed, reload };
}

type Awaited = Pick<ReturnType<typeof useChoices<unknown, unknown>>, 'rows' | 'loading' | 'reload'>;

/**
 * For a save that needs the rows of `useChoices`. Call the returned function while they are missing: it shows `text`
 * until they have been loaded, and loads them again after a failure. The user then saves again.
 */
export function useAwaitedRows({ rows, loading, reload }: Awaited, text: string, textForNone?: string) {
  const isAwaited = useRef(false);
  const end = useEffectEvent(() => {
    if (!isAwaited.current) return;
    isAwaited.current = false;
    // After a failure, its message follows.
    Toast.hide();
    if (textForNone && rows?.length === 0) toast(textForNone);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: new rows end it, too
  useEffect(() => {
    if (!loading) end();
  }, [loading, rows]);
  useEffect(() => () => void (isAwaited.current && Toast.hide()), []);
  return () => {
    if (!loading) reload();
    isAwaited.current = true;
    Toast.loading(text, { seconds: 20, mask: false });
    return undefined;
  };
}

/** The discount activities of a campus on the day of `date`; with `course` only those for that course. */
export function useActivities(date: string | undefined, schoolId: string | undefined, course?: string) {
  const day = showDate(date, true);
  const choices = useChoices<DiscountActivity, Parameters<typeof pay_GetActivityList>[0]>(
    (search) => call(pay_GetActivityList(search)),
    day && schoolId && schoolId.length > 10 ? { beginDate: day, endDate: day, schoolId } : undefined,
  );
  const { rows, loading, failed, reload } = choices;
  const wait = useAwaitedRows(choices, '优惠活动还在加载，请稍后再点“保存”');
  const offered = rows?.filter(
    ({ Schools, Course }) =>
      split(Schools).includes(schoolId ?? '') && (course === undefined || split(Course).includes(course)),
  );
  return { offered, loading, failed, reload, wait };
}

export type Activities = ReturnType<typeof useActivities>;
