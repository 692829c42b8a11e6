// The values of the two payment forms, their validation and their requests.
import type { PickerOption, Problem } from '@/common/form';
import type { MemberPayItem, PayRecord, SignupStudent } from '@/core/actions/payment';
import { getPayModeList, getPayTypeData } from '@/core/utils/codes';
import { today } from '@/core/utils/dates';
import { enteredIn, NO_ID, sameValue } from '@/core/utils/values';
import {
  type Amounts,
  amountsForSave,
  isPositive,
  isRateWrong,
  missingAmount,
  NORMAL,
  noDiscount,
  textOf,
} from './amounts';

/** What the sign-up form is opened with: a row of the sign-up list, or only `StudentInfo` for a new student. */
export interface SignupRecord extends PayRecord {
  PayTypeValue?: number | string;
  StudentInfo?: SignupStudent;
}

/** What a class member's form is opened with. */
export interface MemberRecord extends MemberPayItem {
  /** The hours that the class has left. */
  surplusCourseNum?: number;
}

export interface Payment extends Amounts {
  date: string;
  /** 1 by term, 2 by hour. Taken from the record; the form can't change it. */
  chargeType: number;
  payMode: string | number;
  remark: string;
}

export interface SignupPayment extends Payment {
  campus?: PickerOption;
  term?: PickerOption;
  course?: PickerOption;
  /** `status` 3: the class has ended. */
  pickedClass?: PickerOption;
  /**
   * The class that the user picked last. While it doesn't belong to the chosen campus, term and course, it isn't
   * `pickedClass`.
   */
  wantedClass?: PickerOption;
  /** The form takes over the prices as soon as the standard is loaded. */
  awaitsStandard?: boolean;
  courseChanged?: boolean;
}

const ENDED = 3;
export const hasEnded = ({ pickedClass }: SignupPayment) => sameValue(pickedClass?.status, ENDED);

export const BY_HOUR = 2;
export const SAVING = '保存中，请稍后';

export const isId = (id: unknown): id is string => typeof id === 'string' && id.length > 10 && id !== NO_ID;

/** The discount of an earlier payment isn't copied: there is none until the user chooses a way of discount. */
export const paymentOf = (record: SignupRecord, variant: Amounts['variant']): Payment => ({
  ...noDiscount,
  variant,
  date: today(),
  payType: Number(record.PayTypeValue) || NORMAL,
  chargeType: Number(record.ChargeType) || 1,
  payMode: getPayModeList().find(({ value }) => sameValue(value, record.PayMode))?.value ?? '2',
  hours: '',
  tuition: textOf(record.ActualAmount),
  materialFee: textOf(record.MaterialAmount),
  remark: record.Remark ?? '',
  computed: '',
  standard: {},
});

/** The app offers no advances (4), the material fee alone (5) only by term, and owed hours only by hour. */
export const payTypesFor = (chargeType: number) =>
  getPayTypeData().filter(
    ({ value, onlyCourseNumPay }) => value !== '4' && (chargeType === BY_HOUR ? value !== '5' : !onlyCourseNumPay),
  );

type Found = Problem<Payment> | undefined | false;

export const rateProblem = (now: Payment): Found => isRateWrong(now) && ['rate', '折扣范围错误，请输入1 ~ 9.9折之间值'];

export const hoursProblem = ({ hours }: Payment): Found => !isPositive(hours) && ['hours', '请输入购买课时数'];

export function amountProblem(now: Payment): Found {
  const field = missingAmount(now);
  return field && [field, '请录入本次实收学费或资料费'];
}

export const dateProblem = ({ date }: Payment): Found => !date && ['date', '请选择交费日期'];

const payInfoOf = (now: Payment, ReceiverID: string) => ({
  ...amountsForSave(now),
  PayType: now.payType,
  PayNum: 0,
  SurplusNum: 0,
  ChargeType: now.chargeType,
  CourseNum: now.hours,
  PayMode: now.payMode,
  SignupPayDate: now.date,
  Remark: now.remark,
  PayWay: 4,
  ReceiverID,
  WalletPay: [],
});

export function classStudentPayRequest(member: MemberRecord, now: Payment, ReceiverID: string) {
  const { PayInfoID, StudentID, SchoolID, QuarterID, CourseSpecialty, TeachClassID } = member;
  const membership = { PayInfoID: PayInfoID ?? null, StudentID, SchoolID, QuarterID, CourseSpecialty, TeachClassID };
  return {
    payInfo: { ...payInfoOf(now, ReceiverID), ...membership },
    payCourseInfo: { CourseSpecialty, CourseLevels: member.CourseLevel, CourseNum: now.hours },
  };
}

const studentInfoOf = (student: SignupStudent) => ({
  RealName: student.RealName,
  MobilePhone: student.ContactTelephone,
  Sex: student.Sex,
  BirthDay: student.BirthDay ?? student.Birthday,
  ContactPerson: student.ContactPerson,
  ContactAddress: student.address ?? student.ContactAddress,
  SchoolName: student.SchoolName,
  Kinship: student.Kinship,
  EmergencyTelephone: student.EmergencyTelephone,
  Grade: student.Grade,
  Remark: student.Remark,
});

/** `TeachClassID` is the class that the form shows as selected. */
export function signupPayRequest(
  record: SignupRecord,
  now: SignupPayment,
  TeachClassID: string | null,
  ReceiverID: string,
) {
  const { RealName, Sex, MobilePhone } = record;
  const student = record.StudentInfo ?? {
    StudentID: record.UserID ?? record.StudentID,
    RealName,
    Sex,
    ContactTelephone: MobilePhone,
  };
  const PayInfo = {
    ...payInfoOf(now, ReceiverID),
    Examine: 0,
    PayInfoID: record.PayInfoID,
    SchoolID: now.campus?.value ?? '',
    QuarterID: now.term?.value ?? '',
    CourseLevelName: '',
    CourseSpecialty: now.course?.value,
    TeachClassID: isId(record.TeachClassID) ? record.TeachClassID : TeachClassID,
  };
  const both = {
    TeachClassID,
    ListPayInfo: [PayInfo],
    ListPayCourseInfo: [
      { CourseSpecialty: '', CourseLevels: '', CourseNum: now.hours, BuyCourseNum: { CourseNum: 0 } },
    ],
  };
  const isSignedUp = isId(record.PayInfoID) || (record.QuarterID && record.TeachClassID !== NO_ID);
  if (isSignedUp) return { ...both, SourceType: 1, SourceID: student.StudentID ?? record.StudentID, PayInfo };
  const StudentInfo = studentInfoOf(student);
  if (!student.StudentID || student.StudentID === NO_ID) return { ...both, SourceType: 0, SourceID: '', StudentInfo };
  // Empty values of a registered student are left out: the server would overwrite the stored ones with them.
  return { ...both, SourceType: 1, SourceID: student.StudentID, StudentInfo: enteredIn(StudentInfo, {}) };
}
