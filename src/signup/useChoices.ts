import { useMemo } from 'react';
import { awaitedList } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import { type DiscountActivity, pay_GetActivityList } from '@/core/actions/payment';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { split } from '@/core/utils/values';

/**
 * A list that depends on what the form holds. Only the reply to the present `question` counts: with the former campus's
 * prices a payment would be saved wrong. Without a question nothing is asked.
 */
export function useChoices<Row, Question>(
  load: (question: Question) => Promise<Outcome & { rows: Row[] }>,
  question?: Question,
) {
  const key = JSON.stringify(question);
  const { reply, asked, loading, failed, reload } = useLoaded(
    () => (question === undefined ? undefined : load(question)),
    key,
  );
  const rows: Row[] | undefined = key !== undefined && asked === key ? reply?.rows : undefined;
  const absent = useMemo(
    () => (key === undefined ? [] : awaitedList<Row>(failed ? reload : undefined)),
    [key, failed, reload],
  );
  /** `options` is for a picker, which says by itself that the rows are on their way or didn't come. */
  return { rows, options: rows ?? absent, loading, failed, reload };
}

/** The discount activities of a campus on a day; with `course` only that course's. */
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
