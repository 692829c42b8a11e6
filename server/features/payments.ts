/*
 * Records what students pay for their courses and keeps the hours of their class seats in step. A
 * payment and a seat are separate rows, linked by student and class; a seat's CourseNum is the
 * number of hours booked, from which the used hours are subtracted. Requests are first converted
 * and checked, then the payment is stored and its hours are set, added or removed on the seat. The
 * lists join both kinds of row with names from the other tables, and also show class members who
 * haven't paid.
 */
import type { Wire } from '@/core/types';
import {
  type ClassMember,
  classes,
  classInfo,
  classMembers,
  membersOf,
  type TeachClass,
  usedHours,
} from '../data/classes';
import { courseBy, coursesOf } from '../data/courses';
import { type Payment, paymentItem, payments, paymentsOf, standardOf } from '../data/payments';
import { type User, users } from '../data/people';
import { schools, visibleTo } from '../data/schools';
import { students } from '../data/students';
import { fullName, terms } from '../data/terms';
import { day, fail, idsOf, matching, type Operations, ok, page, refuse } from '../kit';
import { found, newStudent, registered, updateStudent } from './classes';

/**
 * The last day of a term still counts as running. An unknown term counts as ended, because the
 * empty string sorts before any date.
 */
const hasEnded = (QuarterID: string) => (terms.get(QuarterID)?.EndDate ?? '') < day();

/**
 * The end of the term overrides the class's own status. Otherwise ClassStatus is the index into
 * the list: 0 is not started, 1 finished and 2 in progress.
 */
const statusOf = (taught: TeachClass) =>
  hasEnded(taught.QuarterID) ? '已结课' : ['未开课', '已结课', '上课中'][classInfo(taught).ClassStatus];

/**
 * Both IDs must match, so a payment for another class of the same student doesn't cover this seat.
 */
const paysFor = (member: ClassMember) => (payment: Payment) =>
  payment.StudentID === member.StudentID && payment.TeachClassID === member.TeachClassID;

/**
 * Takes anything that carries the two IDs, such as a payment; undefined if the student has no seat
 * in that class.
 */
const memberOf = ({ TeachClassID, StudentID }: Wire) =>
  membersOf(TeachClassID).find((member) => member.StudentID === StudentID);

/** The fields that sign-ups have in common, whether they are paid or not. */
function signup(StudentID: string, { SchoolID, QuarterID, CourseSpecialty, TeachClassID }: Payment | TeachClass) {
  const user = users.get(StudentID);
  // Undefined for a payment that isn't assigned to a class yet. The class fields are then empty,
  // the status is "待分班" and IsInClass is 0.
  const taught = classes.get(TeachClassID);
  const teacher = users.get(taught?.TeacherID);
  return {
    StudentID,
    UserID: StudentID,
    RealName: user?.realname,
    Sex: user?.gender,
    MobilePhone: user?.phone_full,
    StudentIcon: user?.icon,
    SchoolID,
    ShcoolID: SchoolID,
    SchoolName: schools.get(SchoolID)?.SchoolName,
    QuarterID,
    QuarterName: fullName(terms.get(QuarterID)),
    CourseSpecialty,
    CourseName: courseBy(CourseSpecialty)?.courseName,
    CourseLevel: taught ? `${CourseSpecialty}_${taught.CourseLevel}` : '',
    TeachClassID,
    TeachClassName: taught?.TeachClassName ?? '',
    class_status_name: taught ? statusOf(taught) : '待分班',
    TeacherName: teacher?.realname ?? '',
    TeacherIcon: teacher?.icon ?? '',
    IsInClass: taught ? 1 : 0,
  };
}

function paidRow(payment: Payment): Wire {
  const member = memberOf(payment);
  // A payment is open if it has type 4 or its seat has fewer than 3 hours left: with 20 booked and
  // 18 used, 2 remain, so it is open. Once the term has ended, the row counts as completed in any
  // case.
  const isOpen = payment.PayType === 4 || (member && member.CourseNum - usedHours(member) < 3);
  return {
    ...paymentItem(payment),
    ...signup(payment.StudentID, payment),
    SignPayDate: payment.SignupPayDate,
    IsRePayCompleted: isOpen && !hasEnded(payment.QuarterID) ? 0 : 1,
    isEdit: payment.PayType === 3 || hasEnded(payment.QuarterID) ? 0 : 1,
    listed: payment.SignupPayDate,
  };
}

/**
 * Members without a payment for their class, as long as its term is running. These rows have no
 * SignPayDate or PayType, so a search by either drops them. Their made-up "listed" date, 2, 7, 12
 * and so on days ago within each class, only places them in the sorted list.
 */
const unpaidRows = (me: User): Wire[] =>
  visibleTo(classes.rows, me).flatMap((taught) =>
    membersOf(taught.TeachClassID)
      .filter((member) => !hasEnded(taught.QuarterID) && !payments.rows.some(paysFor(member)))
      .map((member, index) => ({ ...signup(member.StudentID, taught), PayInfoID: null, listed: day(-2 - index * 5) })),
  );

function signupList(search: Wire, me: User) {
  const { QuarterID, SchoolID, StartDate, EndDate, CourseSpecialty } = search;
  // Both kinds of row are merged before filtering and sorted by "listed", newest first, as it is
  // the one date they share. StartDate needs EndDate with it, since a comparison with a missing
  // end fails for every row. A PayType of 0 means any type.
  const rows = [...visibleTo(payments.rows, me).map(paidRow), ...unpaidRows(me)]
    .filter(
      (row) =>
        (!QuarterID || row.QuarterID === QuarterID) &&
        (!SchoolID || row.SchoolID === SchoolID) &&
        (!StartDate || (row.SignPayDate >= StartDate && row.SignPayDate <= EndDate)) &&
        (!CourseSpecialty || [row.CourseSpecialty, ...idsOf(row.CourseLevel.split('_'))].includes(CourseSpecialty)) &&
        (!Number(search.PayType) || row.PayType === Number(search.PayType)),
    )
    .sort((a, b) => b.listed.localeCompare(a.listed));
  // The two name searches are nested, so a row must pass both, and paging comes last.
  return page(
    matching(matching(rows, search.StudentRealName, 'RealName'), search.TeachClassName, 'TeachClassName'),
    search,
  );
}

/** Converts a sent payment to a stored one; undefined if an amount isn't a number. */
function read(sent: Wire, me: User): Omit<Payment, 'PayInfoID' | 'StudentID'> | undefined {
  // A missing amount counts as 0, while text that isn't a number becomes NaN.
  const figure = (name: string) => Number(sent[name] ?? 0);
  const figures = {
    PayType: figure('PayType'),
    PayNum: figure('PayNum'),
    ChargeType: figure('ChargeType'),
    CourseNum: figure('CourseNum'),
    ActualAmount: figure('ActualAmount'),
    DiscountAmount: figure('DiscountAmount'),
    MaterialAmount: figure('MaterialAmount'),
    PayMode: figure('PayMode'),
    PerWay: figure('PerWay'),
    DisCount: figure('DisCount'),
  };
  // NaN fails this comparison too, so one test rejects both unreadable and negative figures.
  if (!Object.values(figures).every((each) => each >= 0)) return undefined;
  const { SchoolID, QuarterID, CourseSpecialty, ActiveIds, SignupPayDate, Remark, ReceiverID } = sent;
  // Only the named fields are taken over, so the student and payment IDs must come from the
  // caller. The organisation is that of the school, or the user's own if the school is unknown.
  return {
    ...{ SchoolID, QuarterID, CourseSpecialty, ActiveIds, SignupPayDate, Remark, ReceiverID },
    ...figures,
    TeachClassID: sent.TeachClassID ?? '',
    organization_id: schools.get(SchoolID)?.organization_id ?? me.organization_id,
  };
}

const WRONG_FIGURE = '金额或课时数不正确';

/** Adds the hours of a payment to its student's seat in the class (1), or removes them (-1). */
function book(payment: Payment, sign: 1 | -1) {
  // A payment without a seat changes no hours.
  const member = memberOf(payment);
  if (member) member.CourseNum += sign * payment.CourseNum;
}

/**
 * The payment of a class member names the present class, and the request the one chosen in the form, if any: the member
 * moves there.
 */
function saveSignupPay({ SourceID, StudentInfo, ListPayInfo, TeachClassID: chosenClass }: Wire, me: User) {
  const sent = read(ListPayInfo[0], me);
  if (!sent) return fail(WRONG_FIGURE);
  const { QuarterID, CourseSpecialty, organization_id } = sent;
  const TeachClassID = chosenClass ?? sent.TeachClassID;
  // An existing student is found by ID, or else by matching the details sent; undefined means that
  // a new one has to be created.
  const known = students.get(SourceID)?.StudentID ?? (StudentInfo && registered(StudentInfo, organization_id));
  // The same term, course and class must all match, so a payment for another class doesn't block
  // this one.
  const isTwice = paymentsOf(known).some(
    (paid) =>
      paid.QuarterID === QuarterID && paid.CourseSpecialty === CourseSpecialty && paid.TeachClassID === TeachClassID,
  );
  if (isTwice) return fail('该学员本学期已有这门课程的交费记录，续费请到班级交费');
  const taught = classes.get(TeachClassID);
  // The seat in the class that the payment names, and below it the seat in the chosen class. They
  // are the same seat unless the member is moving.
  const present = memberOf({ ...sent, StudentID: known });
  const seated = memberOf({ TeachClassID, StudentID: known });
  // Someone who already has a seat in the class may pay even when it is full.
  if (taught && !seated && membersOf(TeachClassID).length >= taught.MaxStudents) return fail('所选班级已满员');
  if (!known && !StudentInfo?.RealName) return fail('该学员已被删除');

  // Writing starts here, after all refusals, so a rejected request leaves no new student behind.
  const StudentID =
    known ?? newStudent({ ...StudentInfo, Birthday: StudentInfo.BirthDay }, organization_id, sent.SchoolID);
  // Only a student chosen by ID gets the edited details; one recognised from the details keeps the
  // stored ones.
  if (SourceID && StudentInfo) updateStudent(StudentID, StudentInfo);
  payments.save({ ...sent, TeachClassID, StudentID });
  const seat = { TeachClassID, StudentID, JoinDate: day(), Status: 1 };
  // Later spreads win: the present seat's other fields carry over, the new class and join date
  // replace its own, and a seat already held in the chosen class keeps its values. The hours are
  // set to those of this payment, not added as in book().
  if (taught) classMembers.save({ ...present, ...seat, ...seated, CourseNum: sent.CourseNum });
  return ok();
}

/**
 * "first" is the start as a number of days from today, negative for the past, and is turned into a
 * date only when a request comes in.
 */
const activity = (key: string, ActiveName: string, ActiveDiscount: number, first: number, Course: string) => ({
  ActiveID: `activity-${key}`,
  ActiveName,
  ActiveDiscount,
  Course,
  first,
});

const ALL_COURSES = 'C01,C02,C03,C04,C05,C06,C07';
/**
 * An activity is offered if it started on or before the requested date. For a date 30 days ago
 * these are the first two, because the third started only 10 days ago.
 */
const ACTIVITIES = [
  activity('early', '早鸟报名立减100元', 100, -90, ALL_COURSES),
  activity('friend', '老带新各减50元', 50, -200, ALL_COURSES),
  activity('anniversary', '十周年校庆珠心算专享，每人立减88.8元', 88.8, -10, 'C01'),
];

export const operations: Operations = {
  'SignPay/SignupPayStudentList2': signupList,
  'SignPay/SaveSignupPay': saveSignupPay,
  'SignPay/UpdateSignupPay': ({ PayInfo }, me) => {
    const [stored, sent] = [payments.get(PayInfo.PayInfoID), read(PayInfo, me)];
    if (!stored) return fail('该交费记录已被删除');
    if (!sent) return fail(WRONG_FIGURE);
    // The old hours must come off before Object.assign overwrites them. Changing 20 hours to 30
    // takes off 20 and adds 30; if the class changed as well, the hours leave the old seat and go
    // to the new one.
    book(stored, -1);
    book(Object.assign(stored, sent), 1);
    return ok();
  },
  'SignPay/DeleteSignupPay': ({ payInfoId }) => {
    const stored = payments.get(payInfoId);
    if (!stored) return refuse('该交费记录已被删除');
    const member = memberOf(stored);
    // Hours that were already used must stay covered. With 40 booked and 25 used, a payment of 20
    // can't be deleted, as 20 would remain, but one of 10 can.
    if (member && member.CourseNum - stored.CourseNum < usedHours(member))
      return refuse('该笔交费的课时已经消耗，不能删除');
    book(stored, -1);
    payments.remove(payInfoId);
    return ok();
  },
  'SignPay/SaveTeachClassStudentPay': ({ payInfo }, me) => {
    const sent = read(payInfo, me);
    if (!sent) return fail(WRONG_FIGURE);
    // A renewal needs an existing seat, since book() would otherwise drop the hours silently.
    if (!membersOf(sent.TeachClassID).some(({ StudentID }) => StudentID === payInfo.StudentID))
      return fail('该学员已不在班级中');
    // The student ID is added here because read() leaves it out. The hours go on top of those
    // already booked.
    book(payments.save({ ...sent, StudentID: payInfo.StudentID }), 1);
    return ok();
  },
  'SignPay/SearchTeachClass': ({ schoolID, quarterID, courseSpecialty }, me) =>
    page(
      found({ SchoolID: schoolID, QuarterID: quarterID, CourseSpecialty: courseSpecialty }, me).map((taught) => ({
        value: taught.TeachClassID,
        label: taught.TeachClassName,
        status: statusOf(taught) === '已结课' ? 3 : 1,
      })),
    ),
  'SignPay/SearchTeachClassPayList': (search, me) =>
    page(
      found(search, me).map((taught) => {
        const info = classInfo(taught);
        return {
          ...taught,
          TeachClassStudentNum: info.classNum,
          class_status_name: statusOf(taught),
          SchoolName: info.school_name,
          QuarterName: info.quarter_name,
          TeacherName: info.teacher_name,
          TeacherIcon: info.teacher_icon,
          isHasClassHour: info.isHasClassHour,
          classHourCourseNum: info.classHourCourseNum,
          consumClassHour: info.consumClassHour,
        };
      }),
      search,
    ),
  'SignPay/SearchTeachClassStudentPayList': ({ teachClassID }) => {
    const taught = classes.get(teachClassID);
    if (!taught) return refuse('该班级已被删除');
    return page(
      membersOf(teachClassID).map((member) => {
        // Undefined for a member who hasn't paid. The spread below then adds nothing, and the row
        // consists of the sign-up fields and the remaining hours.
        const last = paymentsOf(member.StudentID).find(paysFor(member));
        return {
          ...last,
          ...signup(member.StudentID, taught),
          PayTypeValue: last?.PayType,
          StudentSurCourseNum: member.CourseNum - usedHours(member),
        };
      }),
    );
  },
  'SSOStudentClassHour/GetListQuarterHour': ({ QuarterID, quarterId }) => {
    // Accepts either spelling of the parameter. The answer is a plain list with one standard for
    // each course of the term's organisation.
    const term = terms.get(QuarterID ?? quarterId);
    return term ? coursesOf(term.organization_id).map(standardOf) : refuse('请先选择学期');
  },
  'SSO/GetActiveByDate': ({ beginDate, schoolId }) =>
    page(ACTIVITIES.filter(({ first }) => day(first) <= beginDate).map((each) => ({ ...each, Schools: schoolId }))),
};
