/*
 * Turns a payment record into labelled lines and draws them. The rules for zero, empty and missing
 * values are all in payLines, which can be tested without rendering.
 */
import { FactLine } from '@/common/controls';
import { getPayTypeTitle, getPayWayTitle } from '@/core/utils/codes';
import { sameValue } from '@/core/utils/values';

/**
 * Codes and amounts may come as numbers or as text, so they are compared through sameValue or
 * Number.
 */
type Figure = string | number;

export interface PayRecord {
  PayType?: Figure;
  QuarterName?: string;
  CourseName?: string;
  CourseNum?: Figure;
  DiscountAmount?: Figure;
  ActualAmount?: Figure;
  MaterialAmount?: Figure;
  PayMode?: Figure;
  Remark?: string;
}

const NONE = '(暂无)';
const ADVANCE = 4;
const CHANGE_OF_CLASS = 9;

/**
 * A dash means "does not apply" and NONE means "not known". A discount of 0, '0' or '' becomes a
 * dash, while a missing one gives NaN in the comparison and falls through to NONE. Type 9 shows a
 * dash even if CourseNum is 12.
 */
export function payLines(record: PayRecord, date?: string): [label: string, value?: Figure][] {
  const { PayType, DiscountAmount, ActualAmount, Remark } = record;
  const lines: ReturnType<typeof payLines> = [
    ['交费方式：', getPayTypeTitle(PayType)],
    ['交费日期：', date || NONE],
    ['交费学期：', record.QuarterName || NONE],
    ['报名课程：', record.CourseName],
    ['购买课时数：', (!sameValue(PayType, CHANGE_OF_CLASS) && record.CourseNum) || '-'],
    ['优惠金额：', Number(DiscountAmount) === 0 ? '-' : (DiscountAmount ?? NONE)],
    // For an advance payment, 0 is a valid amount.
    ['实收学费：', sameValue(PayType, ADVANCE) ? ActualAmount : ActualAmount || NONE],
    ['实收资料费：', record.MaterialAmount || NONE],
    ['支付方式：', getPayWayTitle(record.PayMode) || NONE],
  ];
  // An empty remark gets no line at all. The labels serve as React keys, so each may occur only
  // once.
  return typeof Remark === 'string' && Remark ? [...lines, ['备注：', Remark]] : lines;
}

/** A payment of a student. The `date` is separate, since its name differs between lists of the server. */
export const PayRecordLines = ({ record, date }: { record: PayRecord; date?: string }) =>
  payLines(record, date).map(([label, value]) => <FactLine key={label} label={label} value={value} />);
