import type { DayRange } from '@/common/calendar';
import { addDate } from '@/core/utils/dates';

/** A range of days without lessons, as saved with a term: first and last day. */
export interface SkippedDays {
  s: string;
  e: string;
}

/** The last day may be at most this many days after the first. */
const FURTHEST = 7;

/** The reason why a range can't be added to those of a term; undefined if it can. */
export function refusalOf({ start, end }: DayRange, listed: SkippedDays[]): string | undefined {
  if (end > addDate(start, FURTHEST)) return '跳过日期时间段最多7天';
  if (listed.some(({ s, e }) => start <= e && s <= end)) return '跳过日期时间段有交叉';
}

export const written = ({ s, e }: SkippedDays) => `${s} ~ ${e}`;
