import { useCallback, useEffect, useState } from 'react';
import { toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { getTermList } from '@/core/actions/recruitment';
import { type TimeDuration, timeDurationList } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';

/** A short list that is asked for at once, and again when it is needed and didn't come. A failure is said here. */
function useLoadedRows<Row>(ask: () => Promise<Outcome>) {
  const [held, setHeld] = useState<{ rows?: Row[]; failure?: string }>({});
  const latest = useLatest();
  const load = useCallback(async (): Promise<Row[]> => {
    setHeld(({ rows }) => ({ rows }));
    const reply = await latest(ask());
    if (!reply) return [];
    if (!reply.ok) toastShort(reply.message);
    setHeld(({ rows }) => (reply.ok ? { rows: reply.rows } : { rows, failure: reply.message }));
    return reply.rows;
  }, [ask, latest]);
  useEffect(() => void load(), [load]);
  return { ...held, load };
}

export interface TermOption {
  value: string;
  label: string;
  is_current?: boolean;
  /** 1 and 2 mark entries that are no terms. */
  type?: number;
  [more: string]: unknown;
}

const askTerms = () => call(getTermList());
const askSlots = () => call(timeDurationList(), QKI18n.get('loginFailed'));

/** The school's terms in the server's order; absent until they have come. */
export function useTerms() {
  const { rows, failure, load } = useLoadedRows<TermOption>(askTerms);
  return { terms: rows, failure, loadTerms: load };
}

/** The school's lesson times, of campuses and kindergartens together; absent until they have come. */
export function useTimeSlots() {
  const { rows, failure, load } = useLoadedRows<TimeDuration>(askSlots);
  return { slots: rows, failure, loadSlots: load };
}
