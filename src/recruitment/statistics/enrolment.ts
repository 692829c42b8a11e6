/*
 * Turns the server's enrolment rows into what a table and two pie charts show. Rows should pass
 * through enrolmentRow first, because the columns and the payment states read the field names it
 * produces. The slice functions then sum those fields with totalOf and put name, head count and
 * percentage into each legend text.
 */
import Big from 'big.js';
import { env } from '@/core/config';
import type { Wire } from '@/core/types';
import type { Slice } from './chartOptions';

/** Gives the rows of both statistics the field names of the one by campus; by course, three names differ. */
export function enrolmentRow(row: Wire, byCourse: boolean): Wire {
  // A missing name becomes an empty string, so that replace can be called on it.
  const name: string = (byCourse ? row.CourseName : row.SchoolName) ?? '';
  return {
    ...row,
    name: name.replace(env.courseBrand, env.courseBrandShort),
    ...(byCourse && {
      StudentNum_pay_HourWallet: row.StudentNum_pay_wa,
      StudentNum_pay_return: row.StudentNum_pay_Return,
    }),
  };
}

/**
 * The fields are spelled as in the rows by campus. Carried-over and refunded students have a
 * column here but no slice below.
 */
export const COUNT_COLUMNS: [title: string, field: string, width: number][] = [
  ['在册', 'StudentNum', 60],
  ['正常', 'StudentNum_pay_payAll', 60],
  ['预交欠费', 'StudentNum_pay_prePay', 68],
  ['仅交资料费', 'StudentNum_pay_advance', 85],
  ['课时欠费补交', 'StudentNum_pay_HourSupplement', 100],
  ['全额抵扣', 'StudentNum_pay_HourWallet', 60],
  ['扣课时', 'StudentNum_pay_classHour', 60],
  ['统结', 'StudentNum_pay_f', 60],
  ['M', 'StudentNum_pay_m', 60],
  ['未交', 'StudentNum_pay_w', 60],
  ['结转', 'StudentNum_pay_Carry', 60],
  ['退费', 'StudentNum_pay_return', 60],
];

/**
 * Slices appear in this order. Each field here also counts towards the whole in payStateSlices.
 */
const PAY_STATES = Object.entries({
  正常: 'StudentNum_pay_payAll',
  预交: 'StudentNum_pay_prePay',
  仅交资料费: 'StudentNum_pay_advance',
  课时欠费补交: 'StudentNum_pay_HourSupplement',
  全额抵扣: 'StudentNum_pay_HourWallet',
  扣课时: 'StudentNum_pay_classHour',
  统结: 'StudentNum_pay_f',
  未交: 'StudentNum_pay_w',
  M: 'StudentNum_pay_m',
});

/** The sum of these fields over all rows. */
export const totalOf = (rows: Wire[], ...fields: string[]) =>
  rows.flatMap((row) => fields.map((field) => Number(row[field]) || 0)).reduce((sum, count) => sum + count, 0);

/**
 * With 1 of 3 students the share is 1 × 100 / 3 = "33.33%". A whole of 0 skips the division and
 * gives "0%".
 */
const slice = (title: string, value: number, whole: number): Slice => ({
  name: `${title} ${value}人 ${whole ? new Big(value).times(100).div(whole).toFixed(2) : 0}%`,
  value,
});

export function payStateSlices(rows: Wire[]): Slice[] {
  // The total also includes a payment state that has no slice of its own.
  const whole = totalOf(rows, 'StudentNum_pay_l', ...PAY_STATES.map(([, field]) => field));
  // A state without students keeps its slice, with the value 0.
  return PAY_STATES.map(([title, field]) => slice(title, totalOf(rows, field), whole));
}

export function courseSlices(rows: Wire[]): Slice[] {
  const whole = totalOf(rows, 'StudentNum');
  return rows.map((row) => {
    // A single-row sum turns a missing or non-numeric count into 0.
    const count = totalOf([row], 'StudentNum');
    // An empty course passes 0 as its whole, so its legend reads "0%" and not "0.00%".
    return slice(row.name, count, count && whole);
  });
}
