import type { DayRange } from '@/common/calendar';
import { addDate } from '@/core/utils/dates';

/** A run of days without lessons, as the terms hold it: first and last day. */
export interface SkippedDays {
  s: string;
  e: string;
}

/** So long after its first day the last one may lie. */
const FURTHEST = 7;

/** Why a range can't be added to those that a term has already. */
export function refusalOf({ start, end }: DayRange, listed: SkippedDays[]): string | undefined {
  if (end > addDate(start, FURTHEST)) return '跳过日期时间段最多7天';
  if (listed.some(({ s, e }) => start <= e && s <= end)) return '跳过日期时间段有交叉';
}

export const written = ({ s, e }: SkippedDays) => `${s} ~ ${e}`;
