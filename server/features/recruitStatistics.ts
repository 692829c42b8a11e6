/*
 * Computes the recruitment and enrolment figures that the statistics pages show. Consultations are
 * filtered by date, grouped and counted. For a term, class members and payments are first merged
 * into enrolments, one for each student and course place, and everything else is counted from
 * those: by school, by course, or against the targets of each school. Nothing is stored, so each
 * request recalculates its figures from the rows that the user may see.
 */
import { classes, classMembers } from '../data/classes';
import { type Consult, consults, studentOf, trialsOf, visitsOf } from '../data/consults';
import { courseBy } from '../data/courses';
import { type Payment, payments, paymentsOf } from '../data/payments';
import { type User, users } from '../data/people';
import { placesOf, schools, visibleTo } from '../data/schools';
import { students } from '../data/students';
import { isCurrent, terms } from '../data/terms';
import { day, groupBy, type Operations, page } from '../kit';

/**
 * The test only has to be truthy, so it may return a length or an object: a consultation without
 * trials gives 0 and isn't counted.
 */
const count = <Row>(rows: Row[], test: (row: Row) => unknown) => rows.filter(test).length;

/**
 * Either a visit with result 4 or a payment by the student who came from the consultation is
 * enough.
 */
const isDeal = (consult: Consult) =>
  visitsOf(consult).some((visit) => visit.VisitResult === 4) || paymentsOf(studentOf(consult)?.StudentID).length > 0;

/** In the order of `searchType`, which starts at 1. */
const GROUPINGS = [
  (consult: Consult) => consult.SignupDate,
  (consult: Consult) => schools.get(consult.SchoolID)?.SchoolName ?? '',
  (consult: Consult) => users.get(consult.ShareUserID)?.realname ?? '',
];

/** One student in one course of a term: in a class, paid for, or both. */
interface Enrolment {
  StudentID: string;
  SchoolID: string;
  CourseSpecialty: string;
  /**
   * Absent if the student sits in a class without having paid for it.
   */
  payment?: Payment;
  /**
   * Set from member status 3. Rows that come from payments alone don't have it, so they count as
   * still enrolled.
   */
  left?: boolean;
}

function enrolments(QuarterID: string, me: User): Enrolment[] {
  const paid = visibleTo(payments.rows, me).filter((payment) => payment.QuarterID === QuarterID);
  const inClasses = visibleTo(classes.rows, me)
    .filter((each) => each.QuarterID === QuarterID)
    .flatMap(({ TeachClassID, SchoolID, CourseSpecialty }) =>
      classMembers.rows
        .filter((member) => member.TeachClassID === TeachClassID)
        .map(({ StudentID, Status }) => ({
          ...{ StudentID, SchoolID, CourseSpecialty, left: Status === 3 },
          payment: paid.find((payment) => payment.StudentID === StudentID && payment.TeachClassID === TeachClassID),
        })),
    );
  // Payments that name a class already come in through its members. Only those without a class are
  // added, as the others would be counted twice.
  const waiting = paid.filter((payment) => !payment.TeachClassID);
  return [...inClasses, ...waiting.map((payment) => ({ ...payment, payment })), ...ofOtherTerms(QuarterID, me)];
}

/**
 * The demo only has payments for the current term, so the students of other terms are derived from them: most were
 * there before, and some have renewed.
 */
function ofOtherTerms(QuarterID: string, me: User): Enrolment[] {
  const term = terms.get(QuarterID);
  // Nothing is derived for an unknown term, for the current one, or for a past term that has
  // classes of its own, whose members are already counted.
  if (!term || isCurrent(term) || classes.rows.some((each) => each.QuarterID === QuarterID && term.EndDate < day()))
    return [];
  // For a coming term, 2 of every 5 payments are kept (indexes 0 and 1); for a past term 4 of 5,
  // as index 0, 5, 10 and so on is dropped.
  const isAhead = term.StartDate > day();
  return visibleTo(payments.rows, me)
    .filter((payment) => payment.organization_id === term.organization_id && isCurrent(terms.get(payment.QuarterID)))
    .filter((_, index) => (isAhead ? index % 5 < 2 : index % 5))
    .map((payment) => ({ ...payment, payment }));
}

/** Two thirds of the demo's students were there in the previous term. */
const isOld = ({ StudentID }: Enrolment) => {
  // The last three digits of the student number decide: 059 is old, 060 is new as a multiple of 3,
  // and 061 is above the limit. An unknown student gives NaN, which fails the comparison and
  // counts as new.
  const number = Number(students.get(StudentID)?.StudentNo.slice(-3));
  return number <= 60 && number % 3 > 0;
};

function counts(all: Enrolment[]) {
  // Students who left are taken out first and appear only in StudentNum_quit. Of 10 enrolments
  // with one left, 9 are counted, and new and old add up to those 9.
  const rows = all.filter((row) => !row.left);
  const ofType = (type: number) => count(rows, (row) => row.payment?.PayType === type);
  return {
    StudentNum: rows.length,
    StudentNum_pay_payAll: ofType(6),
    StudentNum_pay_prePay: ofType(4),
    StudentNum_pay_advance: ofType(5),
    StudentNum_pay_HourSupplement: ofType(13),
    StudentNum_pay_classHour: ofType(10),
    StudentNum_pay_f: ofType(8),
    StudentNum_pay_m: ofType(2),
    StudentNum_pay_l: ofType(3),
    StudentNum_pay_w: count(rows, (row) => !row.payment),
    // The payments for several terms, which carry over.
    StudentNum_pay_Carry: ofType(3),
    StudentNum_quit: all.length - rows.length,
    StudentNum_new: count(rows, (row) => !isOld(row)),
    StudentNum_old: count(rows, isOld),
  };
}

/**
 * Students who left although a payment of theirs is on record.
 */
const refunds = (rows: Enrolment[]) => count(rows, (row) => row.left && row.payment);

/** The targets of a campus (1) and a kindergarten (2) for a term: returning and new students. */
const TARGETS: Record<number, { old: number; fresh: number }> = { 1: { old: 28, fresh: 17 }, 2: { old: 12, fresh: 8 } };
/**
 * A percentage with one decimal: 30 of 45 gives 66.7. It may exceed 100, and a target of 0 gives 0
 * instead of a division by zero.
 */
const rate = (reached: number, target: number) => (target ? Math.round((reached / target) * 1000) / 10 : 0);

export const operations: Operations = {
  'Recruit/SearchRecruitSignupStatistics': ({ startDate, endDate, searchType }, me) => {
    // The dates are compared as text, with both ends of the range included.
    const rows = visibleTo(consults.rows, me)
      .filter(({ SignupDate }) => startDate <= SignupDate && SignupDate <= endDate)
      .sort((a, b) => b.SignupDate.localeCompare(a.SignupDate));
    return page(
      groupBy(rows, GROUPINGS[searchType - 1]).map(([Ytext, group]) => ({
        Ytext,
        SignupNum: group.length,
        AuditionNum: count(group, (consult) => trialsOf(consult).length),
        DealNum: count(group, isDeal),
      })),
    );
  },
  'Recruit/SearchRecruitKPIStatistics': ({ quarterID }, me) => {
    // Collected once, then filtered again for each school and for the total.
    const enrolled = enrolments(quarterID, me);
    const ratesOf = (places: typeof schools.rows) => {
      const here = counts(enrolled.filter((row) => places.some((place) => place.SchoolID === row.SchoolID)));
      // Each school adds the target of its type, so one campus and one kindergarten make 40 old
      // and 25 new students. A type without an entry in TARGETS would throw.
      const target = (kind: 'old' | 'fresh') => places.reduce((sum, place) => sum + TARGETS[place.Type][kind], 0);
      const Total = target('old') + target('fresh');
      return {
        Total,
        RealTotal: here.StudentNum,
        Total_rate: rate(here.StudentNum, Total),
        OldStudent_rate: rate(here.StudentNum_old, target('old')),
        NewStudent_rate: rate(here.StudentNum_new, target('fresh')),
      };
    };
    // The overall rates come from the summed figures, not from an average of the rows. With 45 of
    // 45 and 10 of 20 students, the total is 55 of 65, or 84.6, not 75.
    const all = ratesOf(placesOf(me));
    const rows = placesOf(me).map((place) => ({ SourceName: place.SchoolName, ...ratesOf([place]) }));
    return page(rows, undefined, {
      total_rate: all.Total_rate,
      oldStudent_rate: all.OldStudent_rate,
      newStudent_rate: all.NewStudent_rate,
    });
  },
  'NewDataCenter/tj_StudentDataListBySchool': ({ QuarterID }, me) =>
    page(
      groupBy(enrolments(QuarterID, me), (row) => row.SchoolID).map(([id, rows]) => ({
        SchoolName: schools.get(id)?.SchoolName,
        ...counts(rows),
        StudentNum_pay_HourWallet: 0,
        StudentNum_pay_return: refunds(rows),
      })),
    ),
  'NewDataCenter/tj_StudentDataListByCourse': ({ QuarterID }, me) =>
    page(
      groupBy(enrolments(QuarterID, me), (row) => row.CourseSpecialty).map(([code, rows]) => ({
        CourseName: courseBy(code)?.courseName,
        ...counts(rows),
        StudentNum_pay_wa: 0,
        StudentNum_pay_Return: refunds(rows),
      })),
    ),
};
