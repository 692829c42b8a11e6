import { useMemo, useState } from 'react';
import { useLoaded } from '@/common/hooks';
import { call } from '@/core/operation';
import { getCurrMonthDays, today } from '@/core/utils/dates';
import { getPublishInfo } from '../operations';
import { dayView, liesOn, markedDays, type Schedule } from './schedules';

export interface Criteria {
  /** Ids joined with ","; "" for everybody. */
  users: string;
  dateType?: string;
  departmentId?: string;
}

interface Query {
  day: string;
  criteria: Criteria;
}

const load = (criteria: Criteria, startDate: string, endDate: string) =>
  call(getPublishInfo({ InfoType: 2, pageIndex: 1, pageSize: 999, ...criteria, ...{ startDate, endDate } }));

function loadMonth({ day, criteria }: Query) {
  const { allDay } = getCurrMonthDays(day);
  return load(criteria, allDay[0], allDay[allDay.length - 1]);
}

const sameMonth = (one: string, other: string) => one.slice(0, 7) === other.slice(0, 7);

/** The schedules of the selected day, and the days of its month that have any. Stale responses are ignored. */
export function useCalendar(me: string) {
  const [isSelf, setSelf] = useState(true);
  const [query, setQuery] = useState<Query>(() => ({ day: today(), criteria: { users: me } }));
  const [monthQuery, setMonthQuery] = useState(query);
  const ofDay = useLoaded(({ day, criteria }) => load(criteria, day, day), query);
  const ofMonth = useLoaded(loadMonth, monthQuery);
  const { day, criteria } = query;

  // Until the day's response arrives, its schedules are taken from the month, so that they are shown at once.
  const isOfDay = ofDay.lastQuery?.day === day && ofDay.lastQuery.criteria === criteria;
  const rows = useMemo((): Schedule[] | undefined => {
    if (isOfDay) return ofDay.lastReply?.rows;
    if (ofMonth.lastQuery?.criteria === criteria && sameMonth(ofMonth.lastQuery.day, day))
      return ofMonth.lastReply?.rows.filter(liesOn(day));
  }, [isOfDay, ofDay.lastReply, ofMonth.lastQuery, ofMonth.lastReply, day, criteria]);
  const view = useMemo(() => rows && dayView(rows, isSelf ? me : undefined), [rows, isSelf, me]);
  const marked = useMemo(() => markedDays(ofMonth.lastReply?.rows ?? [], day), [ofMonth.lastReply, day]);

  const change = (changes: Partial<Query>, withMarks: boolean) => {
    const next = { ...query, ...changes };
    setQuery(next);
    if (withMarks) setMonthQuery(next);
  };
  return {
    selectedDay: day,
    criteria,
    isSelf,
    /** Absent until the day's schedules are loaded. */
    view,
    /** The request that the schedules come from. */
    source: isOfDay ? ofDay : ofMonth,
    marked,
    failed: ofDay.failed,
    choose: (chosen: string) => change({ day: chosen }, !sameMonth(chosen, day)),
    step: (to: string) => change({ day: to }, true),
    search: (found: Criteria) => change({ criteria: found }, false),
    switchView: () => {
      setSelf(!isSelf);
      change({ criteria: { ...criteria, users: isSelf ? '' : me } }, true);
    },
    reload: () => {
      ofDay.reload();
      ofMonth.reload();
    },
  };
}
