import { useCallback, useEffect, useState } from 'react';
import { toastShort } from '@/common/dialog';
import { awaitedList } from '@/common/form';
import { useLatest } from '@/common/hooks';
import { getTermList } from '@/core/actions/recruitment';
import { type TimeDuration, timeDurationList } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';

/**
 * Loads a short list on mount, and again with `load`, for example after a failure. Until then it is an `awaitedList`, for
 * which pickers show whether it is loading or has failed. A toast shows failures, too.
 */
function useLoadedRows<Row>(request: () => Promise<Outcome>) {
  const [held, setHeld] = useState<{ rows: Row[]; failure?: string }>(() => ({ rows: awaitedList() }));
  const latest = useLatest();
  const load = useCallback(async () => {
    setHeld({ rows: awaitedList() });
    const reply = await latest(request());
    if (!reply) return;
    if (!reply.ok) toastShort(reply.message);
    setHeld(reply.ok ? { rows: reply.rows } : { rows: awaitedList(load), failure: reply.message });
  }, [request, latest]);
  useEffect(() => void load(), [load]);
  return { ...held, load };
}

export interface TermOption {
  value: string;
  label: string;
  is_current?: boolean;
  /** 1 and 2 are entries that are not terms. */
  type?: number;
  [more: string]: unknown;
}

const requestTerms = () => call(getTermList());
const requestSlots = () => call(timeDurationList(), QKI18n.get('loginFailed'));

/** The terms of the school, in the server's order. */
export function useTerms() {
  const { rows, failure, load } = useLoadedRows<TermOption>(requestTerms);
  return { terms: rows, failure, loadTerms: load };
}

/** The lesson times of the school, both of campuses and kindergartens. */
export function useTimeSlots() {
  const { rows, failure, load } = useLoadedRows<TimeDuration>(requestSlots);
  return { slots: rows, failure, loadSlots: load };
}
