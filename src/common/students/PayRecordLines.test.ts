/*
 * Checks single lines of a payment by their label, mainly how zero, empty and missing amounts
 * differ.
 */
import { type PayRecord, payLines } from './PayRecordLines';

test.each<[PayRecord, string, unknown]>([
  [{ PayType: 9, CourseNum: 12 }, '购买课时数：', '-'],
  [{ PayType: 6, CourseNum: 12 }, '购买课时数：', 12],
  [{ PayType: '4', ActualAmount: 0 }, '实收学费：', 0],
  [{ PayType: 6, ActualAmount: 0 }, '实收学费：', '(暂无)'],
  [{ DiscountAmount: '0' }, '优惠金额：', '-'],
  [{ DiscountAmount: '' }, '优惠金额：', '-'],
  [{}, '优惠金额：', '(暂无)'],
  [{ PayMode: 8 }, '支付方式：', '(暂无)'],
  [{ Remark: '' }, '备注：', undefined],
])('%j: %s%s', (record, label, shown) => {
  // Looking up a label gives undefined if the line is absent, as for an empty remark.
  expect(new Map(payLines(record) as [string, unknown][]).get(label)).toBe(shown);
});
