import { useLoaded } from '@/common/hooks';
import { getTermList } from '@/core/actions/recruitment';
import { type TimeDuration, timeDurationList } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';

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

/** The terms of the school, in the server's order. `retryTerms` is there after a failure. */
export function useTerms() {
  const { rows, failed, reload } = useLoaded(requestTerms);
  return { terms: rows as TermOption[], retryTerms: failed ? reload : undefined };
}

/** The lesson times of the school, both of campuses and kindergartens. */
export function useTimeSlots() {
  const { rows, failed, reload } = useLoaded(requestSlots);
  return { slots: rows as TimeDuration[], retrySlots: failed ? reload : undefined };
}
