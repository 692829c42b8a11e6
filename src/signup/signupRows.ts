import type { FilterCondition } from '@/common/filter';
import type { PayRecord } from '@/core/actions/payment';
import { getPayTypeList, labelOfCode } from '@/core/utils/codes';
import { sameValue } from '@/core/utils/values';

export const NOTHING_FOUND = '没有搜索到符合条件的数据';
export const UPDATED = '数据已更新';

/** A sign-up without a payment has no id, so its key consists of its other fields. */
export const keyOfSignup = (row: PayRecord) =>
  row.PayInfoID ||
  [row.StudentID, row.UserID, row.RealName, row.QuarterID, row.CourseSpecialty, row.TeachClassID].join();

/** What still has to be done: pay, settle an arrear, or buy hours. */
export function badgeOf({ PayInfoID, PayType, IsRePayCompleted }: PayRecord) {
  if (!PayInfoID) return '交费';
  if (IsRePayCompleted === undefined || Number(IsRePayCompleted) !== 0) return undefined;
  if (sameValue(PayType, 4)) return '欠费';
  return sameValue(PayType, 7) ? undefined : '补课时';
}

export const payTextOf = ({ PayType, PayNum = '' }: PayRecord) =>
  sameValue(PayType, 3) ? `连报、${PayNum}期` : labelOfCode(getPayTypeList(), PayType);

export const signupSearch = (filter: Partial<FilterCondition> = {}) => ({
  pageSize: 15,
  QuarterID: filter.QuarterIDs?.[0] ?? '',
  SchoolID: filter.SchoolIDs?.[0] ?? '',
  StartDate: filter.BeginDate ?? '',
  EndDate: filter.EndDate ?? '',
  CourseSpecialty: filter.CourseLevel ?? filter.CourseSpecialty ?? '',
  StudentRealName: filter.realname ?? '',
  PayType: filter.PayType ?? '0',
  TeachClassName: filter.FilterName ?? '',
  IsInClass: '0',
});
