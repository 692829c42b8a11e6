import type { TimeDuration } from '@/core/actions/teachClass';
import { sameValue } from '@/core/utils/values';

export const CAMPUS = 1;
export const KINDERGARTEN = 2;

/**
 * The slots of one kind of school, in the server's order. All that don't belong to a campus belong to a kindergarten.
 */
export const slotsOf = (slots: TimeDuration[], kind: number) =>
  slots.filter(({ TimeType }) => sameValue(TimeType, CAMPUS) === (kind === CAMPUS));
