import type { Wire } from '@/core/types';
import { day, guid, table } from '../kit';
import { classes, classMembers } from './classes';
import { courseBy } from './courses';
import { organisations } from './organisations';
import { staffOf, users } from './people';
import { schools } from './schools';
import { students } from './students';
import { fullName, terms } from './terms';

/** What a student paid for a course in a term. Amounts in yuan. */
export interface Payment {
  PayInfoID: string;
  StudentID: string;
  SchoolID: string;
  QuarterID: string;
  CourseSpecialty: string;
  /** Empty while the student isn't in a class yet. */
  TeachClassID: string;
  /** 6 正常, 2 M, 3 连报, 4 预交, 5 仅交资料费, 13 课时欠费补交. */
  PayType: number;
  /** The number of terms paid at once. */
  PayNum: number;
  /** 1 by term, 2 by hour. */
  ChargeType: number;
  CourseNum: number;
  ActualAmount: number;
  DiscountAmount: number;
  MaterialAmount: number;
  /** 1 现金, 2 微信, 3 支付宝, 4 银行卡. */
  PayMode: number;
  /** 0 no discount, 1 an amount, 2 a rate (`DisCount`), 3 activities (`ActiveIds`). */
  PerWay: number;
  DisCount: number;
  ActiveIds: string[];
  SignupPayDate: string;
  Remark: string;
  ReceiverID: string;
  organization_id: string;
}

const HOURLY: Record<string, number> = { C01: 120, C02: 130, C03: 90, C04: 100, C05: 150, C06: 137.5, C07: 110 };

/** The prices of a course for one term. */
export function standardOf(CourseSpecialty: string) {
  const PerAmount = HOURLY[CourseSpecialty] ?? 100;
  const Tuitionfee = 24 * PerAmount;
  const MaterialAmount = CourseSpecialty === 'C07' ? 0 : 180;
  return {
    CourseSpecialty,
    CourseNum: 24,
    PerAmount,
    Tuitionfee,
    MaterialAmount,
    AllAmount: Tuitionfee + MaterialAmount,
  };
}

/** How payments differ from the full price. The class members use these in turn; null means not paid yet. */
const KINDS: (((tuition: number) => Partial<Payment>) | null)[] = [
  () => ({}),
  (tuition) => ({ PerWay: 1, DiscountAmount: 200, ActualAmount: tuition - 200, Remark: '老生续报优惠' }),
  null,
  (tuition) => ({ PerWay: 2, DisCount: 9, DiscountAmount: tuition / 10, ActualAmount: (tuition * 9) / 10 }),
  () => ({}),
  () => ({ PayType: 4, ActualAmount: 300, Remark: '余款开课后补齐' }),
  () => ({}),
  (tuition) => ({ PayType: 3, PayNum: 2, ActualAmount: tuition * 2 }),
  () => ({ PayType: 5, ActualAmount: 0 }),
  () => ({}),
  () => ({ PayType: 2, ActualAmount: 0, MaterialAmount: 0, Remark: '员工子女' }),
];

export const payments = table<Payment>('PayInfoID', () =>
  classMembers.rows.flatMap((member, index) => {
    const kind = KINDS[index % KINDS.length];
    const joined = classes.get(member.TeachClassID);
    if (!kind || !joined) return [];
    const { SchoolID, QuarterID, CourseSpecialty, TeachClassID, organization_id } = joined;
    const { PerAmount, MaterialAmount } = standardOf(CourseSpecialty);
    const ActualAmount = member.CourseNum * PerAmount;
    const term = terms.get(QuarterID);
    const staff = staffOf(organization_id);
    const paidOn = day(-1 - ((index * 7) % (member.CourseNum < 10 ? 12 : 60)));
    return {
      PayInfoID: guid(`payment/${member.teachclassmemberID}`),
      StudentID: member.StudentID,
      SchoolID,
      QuarterID,
      CourseSpecialty,
      TeachClassID,
      PayType: 6,
      PayNum: 0,
      ChargeType: 1,
      CourseNum: member.CourseNum,
      ActualAmount,
      DiscountAmount: 0,
      MaterialAmount,
      PayMode: [2, 3, 2, 1, 4][index % 5],
      PerWay: 0,
      DisCount: 0,
      ActiveIds: [],
      SignupPayDate: term && term.EndDate < paidOn ? term.StartDate : paidOn,
      Remark: '',
      ReceiverID: staff[index % staff.length].uid,
      organization_id,
      ...kind(ActualAmount),
    };
  }),
);

/** A payment together with the names it refers to, as in the archive's `payList`. */
export const paymentItem = (payment: Payment): Wire => ({
  ...payment,
  SchoolName: schools.get(payment.SchoolID)?.SchoolName ?? '',
  QuarterName: fullName(terms.get(payment.QuarterID)),
  CourseName: courseBy(payment.CourseSpecialty)?.courseName ?? '',
  TeachClassName: classes.get(payment.TeachClassID)?.TeachClassName ?? '',
  OperatorName: users.get(payment.ReceiverID)?.realname ?? '',
});

/** The newest first. */
export const paymentsOf = (StudentID: unknown) =>
  payments.rows
    .filter((payment) => payment.StudentID === StudentID)
    .sort((a, b) => b.SignupPayDate.localeCompare(a.SignupPayDate));

payments.refersTo({
  StudentID: students,
  SchoolID: schools,
  QuarterID: terms,
  TeachClassID: classes,
  ReceiverID: users,
  organization_id: organisations,
});
