import { useCallback, useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { Toast, toastAfterwards } from '@/common/dialog';
import { useNewDay, useToday } from '@/common/hooks';
import { getTermList } from '@/core/actions/recruitment';
import { GetTeacherSchedule } from '@/core/actions/teach';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { today } from '@/core/utils/dates';
import { currentTerm, type TeacherSchedule, type Term } from './rules';

interface Wanted {
  quarterID: string;
  /** The day to show after loading; by default today. */
  thenShow?: string;
  /** Nothing was chosen: the day stays as it is by then. */
  staysOnDay?: boolean;
  /** After a save: a failure must be shown. */
  isReload?: boolean;
}

/** The lessons of a term, and the chosen day. Starts with the stored lessons. */
export function useTimetable() {
  const stored = useSelector((state: RootState) => state.teach.TeacherScheduleList);
  const lessons: TeacherSchedule[] = stored.data_list;
  const currentDay = useToday();
  // Absent for today, so that the next morning it is another day.
  const [otherDay, setOtherDay] = useState<string>();
  const chosen = otherDay ?? currentDay;
  const setChosen = useCallback((day?: string) => setOtherDay(day === today() ? undefined : day), []);
  /** Absent until loaded. */
  const [terms, setTerms] = useState<Term[]>();
  const [termID, setTermID] = useState<string>();
  /** The term whose lessons were loaded last. */
  const shownTerm = useRef<string>(undefined);
  const [isLoading, setLoading] = useState(true);
  // The stored lessons may have changed since.
  const [outdated, setOutdated] = useState(true);
  const [failure, setFailure] = useState<string>();
  const closed = useRef(false);

  // One request at a time: the store keeps the response that comes last, which must be that for the latest choice.
  const wanted = useRef<Wanted>(undefined);
  const running = useRef(false);
  const load = useCallback(
    async (next: Wanted) => {
      wanted.current = next;
      setLoading(true);
      if (running.current) return;
      running.current = true;
      while (wanted.current && !closed.current) {
        const request: Wanted = wanted.current;
        const { ok, message } = await call(GetTeacherSchedule({ quarterID: request.quarterID }));
        if (wanted.current !== request) continue;
        wanted.current = undefined;
        setFailure(ok ? undefined : message);
        if (ok) {
          shownTerm.current = request.quarterID;
          if (!request.staysOnDay) setChosen(request.thenShow);
          setOutdated(false);
        } else if (shownTerm.current && shownTerm.current !== request.quarterID) {
          // The lessons are still those of the previous term, so show its name again.
          setTermID(shownTerm.current);
          Toast.info(message);
        } else if (request.isReload) toastAfterwards(message, () => !closed.current);
      }
      running.current = false;
      setLoading(false);
    },
    [setChosen],
  );

  const loadTerms = useCallback(() => {
    setLoading(true);
    call(getTermList()).then(({ ok, message, rows }) => {
      const term = currentTerm(rows);
      if (closed.current) return;
      setFailure(ok ? undefined : message);
      if (ok) setTerms(rows);
      if (!term) {
        // Without a term there is nothing newer than the stored lessons.
        if (ok) setOutdated(false);
        return setLoading(false);
      }
      setTermID(term.value);
      load({ quarterID: term.value });
    });
  }, [load]);

  useEffect(() => {
    closed.current = false;
    loadTerms();
    return () => {
      closed.current = true;
    };
  }, [loadTerms]);
  // Others may have called the roll or moved lessons since.
  useNewDay(() => {
    if (!termID) return;
    setOutdated(true);
    void load({ quarterID: termID, staysOnDay: true });
  });

  return {
    lessons,
    /** When the lessons were loaded, perhaps before the last start of the app. */
    loadedAt: stored.loadedAt,
    isLoading,
    /** Why the last request failed. */
    failure,
    isToday: chosen === currentDay,
    chosen,
    /** Without a day: today. */
    setChosen,
    terms,
    term: terms?.find((one) => one.value === termID),
    pickTerm: (quarterID: string) => {
      setTermID(quarterID);
      load({ quarterID });
    },
    retry: () => {
      if (termID) load({ quarterID: termID, thenShow: otherDay });
      else loadTerms();
    },
    outdated,
    /** After a save: loads the lessons again, and shows that day. */
    reload: (day: string) => {
      setOutdated(true);
      if (termID) load({ quarterID: termID, thenShow: day, isReload: true });
      else loadTerms();
    },
  };
}
