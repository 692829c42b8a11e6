/*
 * Records which students of a class have received a course package and which have given it back,
 * and moves the stock to match. Issues and returns are rows of one table, orders. Whether a
 * student still has a package rests on the returned flag of the issue's line, which a return sets
 * and held reads. Saving an issue or a return checks the request first, then calls takeOut, and
 * writes the document last. The three searches pass each class or document through isFound, which
 * limits them to what the user may see.
 */
import type { Wire } from '@/core/types';
import { classes, membersOf, type TeachClass } from '../data/classes';
import { courseBy, levelsOf } from '../data/courses';
import { type User, users } from '../data/people';
import { schools } from '../data/schools';
import { products, takeOut, warehouses } from '../data/stock';
import { fullName, isCurrent, terms } from '../data/terms';
import { between, day, fits, guid, matching, newId, type Operations, records, refuse, table } from '../kit';
import { documentNumber, lastOfPath, mayAudit } from './stock';

/**
 * A class's packages: the book of its level, and the tools of the course if there are any. The id is the item's code.
 */
const packagesOf = ({ CourseLevel, CourseLevelName, CourseSpecialty }: TeachClass) =>
  [
    { coursePackageId: `JC-${CourseLevel}`, coursePackageName: `${CourseLevelName}教材包` },
    { coursePackageId: `JJ-${CourseSpecialty}`, coursePackageName: `${courseBy(CourseSpecialty)?.courseName}学具包` },
  ]
    .filter(({ coursePackageId }) => itemOf(coursePackageId))
    .map((each) => ({ ...each, packageSource: 0 }));

/**
 * The stock decides whether a package exists: packagesOf drops a code that has no product here. It
 * can call this constant although it is declared later, because its body runs only when a request
 * comes in.
 */
const itemOf = (coursePackageId: string) => products.rows.find((item) => item.productCode === coursePackageId);

/**
 * One student's package within a document. The id is what a return request lists in detailIds. A
 * line made by saveIssue has no returned field, and held counts that as not returned.
 */
interface Line {
  id: string;
  studentId: string;
  returned?: boolean;
}

interface Order {
  id: string;
  orderId: string;
  /** 0 issue, 1 return. */
  type: number;
  orderTime: string;
  /** An issue can be edited until part of it is returned. */
  auditState: number;
  classId: string;
  coursePackageId: string;
  whId: string;
  /**
   * In a return made by a request, these are the same objects as in the issue, not copies.
   */
  lines: Line[];
}

/**
 * Classes of other terms drop out of the class list, but foundOrders doesn't use this filter, so
 * their documents can still be found.
 */
const presentClasses = () => classes.rows.filter((each) => isCurrent(terms.get(each.QuarterID)));

/** Every second class has its books, except for two students. In the first class, one book was returned. */
const orders = table<Order>('id', () =>
  presentClasses()
    .filter((_, index) => index % 2 === 0)
    .flatMap((taught, index) => {
      const classId = taught.TeachClassID;
      const lines = membersOf(classId)
        .slice(2)
        .map(({ StudentID }, at) => ({
          id: guid(`line/${classId}/${StudentID}`),
          studentId: StudentID,
          returned: index === 0 && at === 0,
        }));
      // Builds either kind of document from the same lines. A return gets only the first line, the
      // one marked as returned in the first class.
      const order = (type: number, date: string) => ({
        id: guid(`order/${classId}/${type}`),
        orderId: documentNumber(type ? 'LYTH' : 'BJLY', date, 1),
        type,
        orderTime: date,
        auditState: index === 1 ? 0 : 1,
        classId,
        coursePackageId: `JC-${taught.CourseLevel}`,
        whId: warehouses.rows.find((each) => each.organization_id === taught.organization_id)?.id ?? '',
        lines: type ? lines.slice(0, 1) : lines,
      });
      // The index counts the classes left after the filter. Class 0 gets a return 6 days ago and
      // its issue 20 days ago, class 1 an issue 21 days ago that is still open to editing, class 2
      // one 22 days ago, and so on.
      return index === 0 ? [order(1, day(-6)), order(0, day(-20))] : [order(0, day(-20 - index))];
    }),
);

const held = (order: Order) => order.lines.filter((line) => !line.returned);
/**
 * Returns are left out because they repeat lines of an issue and don't hand anything out.
 */
const issuesOf = (classId: string) => orders.rows.filter((order) => order.type === 0 && order.classId === classId);

const studentOf = (studentId: string) => {
  const user = users.get(studentId);
  return { studentId, studentName: user?.realname ?? '', phone: user?.phone_full ?? '' };
};

/** The students who don't have the package yet. The document `apart` isn't counted. */
function waitingFor(classId: string, coursePackageId: string, apart?: Order) {
  // The document to leave out is recognised by identity, so it must be the row from the table and
  // not a copy.
  const given = issuesOf(classId)
    .filter((order) => order.coursePackageId === coursePackageId && order !== apart)
    .flatMap(held);
  // A student who returned the package is waiting again, since held drops that line. With ten
  // members, eight lines issued and one of them returned, three students wait.
  return membersOf(classId)
    .filter(({ StudentID }) => !given.some((line) => line.studentId === StudentID))
    .map(({ StudentID }) => ({ ...studentOf(StudentID), classId, coursePackageId }));
}

const classFacts = (taught: TeachClass) => ({
  classId: taught.TeachClassID,
  schoolName: schools.get(taught.SchoolID)?.SchoolName,
  quarterName: fullName(terms.get(taught.QuarterID)),
  courseName: courseBy(taught.CourseSpecialty)?.courseName,
  courseLevelName: levelsOf(taught.CourseSpecialty).find((level) => level.value === taught.CourseLevel)?.label,
  teachClassName: taught.TeachClassName,
});

/** A teacher sees their own classes, the principal and the storekeeper those of the whole school. */
function isFound(taught: TeachClass | undefined, studentIds: string[], body: Wire, me: User) {
  // A missing class gives undefined here, which differs from the user's organization, so the
  // answer is false and the lines below can read the class directly.
  if (taught?.organization_id !== me.organization_id || !(mayAudit(me) || taught.TeacherID === me.uid)) return false;
  // The phone is searched among the students whose name already matched, so both must belong to
  // the same student. Without either of them, a class with no students can still be found.
  const people = matching(matching(studentIds.map(studentOf), body.studentName, 'studentName'), body.phone, 'phone');
  return (
    fits(taught.SchoolID, body.schoolId) &&
    fits(taught.CourseSpecialty, body.courseId) &&
    fits(taught.CourseLevel, body.courseLevel) &&
    taught.TeachClassName.includes(body.teachClassName ?? '') &&
    (people.length > 0 || !(body.studentName || body.phone))
  );
}

const foundOrders = (type: unknown, body: Wire, me: User) =>
  matching(orders.rows, body.orderId, 'orderId').filter((order) => {
    // The students come from the document and not from the class, so a search by name finds the
    // documents that name the student.
    const studentIds = order.lines.map((line) => line.studentId);
    return (
      fits(order.type, type) &&
      between(order.orderTime, body.orderTimeStart, body.orderTimeEnd) &&
      isFound(classes.get(order.classId), studentIds, body, me)
    );
  });

/**
 * A positive number leaves the warehouse and a negative one goes back into it.
 */
const movement = ({ whId, coursePackageId }: Pick<Order, 'whId' | 'coursePackageId'>, productNum: number) => ({
  whId,
  productId: itemOf(coursePackageId)?.productId ?? '',
  productNum,
});

/**
 * Serves both adding and changing; the id in the request makes the difference.
 */
function saveIssue({ id, whId, packageRoList: sent }: Wire) {
  const stored = orders.get(id);
  // An id that isn't in the table is refused here too, as its state is undefined and not 0.
  if (id && stored?.auditState !== 0) return refuse('该单据已审核，不能修改');
  // The class and the package are read from the first entry and hold for the whole document, so
  // the list needs at least one entry, all for one class and package.
  const { classId, coursePackageId } = sent[0];
  // Leaving out the stored document keeps its own students in the waiting list. Otherwise an edit
  // would refuse each student who is already on it.
  const waiting = waitingFor(classId, coursePackageId, stored);
  const served = sent.find((line: Wire) => !waiting.some(({ studentId }) => studentId === line.studentId));
  if (served) return refuse(`${served.studentName}已领用该资料包`);
  // An edit puts the old quantity back in the same call that takes the new one. Going from 8 to 10
  // students sends -8 and 10, so only 2 more are needed. The old quantity goes to the old
  // warehouse, even if the new document names another.
  const back = stored ? [movement(stored, -stored.lines.length)] : [];
  const short = takeOut([...back, movement({ whId, coursePackageId }, sent.length)]);
  if (short) return refuse(short);
  // These are values for a new document. On an edit the stored row is spread over them, so its
  // number, date and id stay.
  const head = { orderId: documentNumber('BJLY', day(), orders.rows.length + 1), orderTime: day(), auditState: 0 };
  const lines = sent.map(({ studentId }: Wire) => ({ id: newId(), studentId }));
  return orders.save({ ...head, ...stored, type: 0, classId, coursePackageId, whId, lines }).id;
}

export const inventory: Operations = {
  '/inventory/class/get_class_detail': (body, me) =>
    records(
      presentClasses().flatMap((taught) => {
        const studentIds = membersOf(taught.TeachClassID).map((member) => member.StudentID);
        if (!isFound(taught, studentIds, body, me)) return [];
        // A line of either package counts, so a student who holds only one of them isn't
        // unclaimed.
        const served = issuesOf(taught.TeachClassID).flatMap(held);
        return {
          ...classFacts(taught),
          unclaimed: studentIds.filter((id) => !served.some((line) => line.studentId === id)).length,
          studentNum: studentIds.length,
          coursePackages: packagesOf(taught),
        };
      }),
      body,
    ),
  '/inventory/class/get_class_student': ({ classId, coursePackageId }) => waitingFor(classId, coursePackageId),
  '/inventory/teacher_order/get_teacher_order_page_list': (body, me) =>
    records(
      foundOrders(body.type, body, me).map(({ lines, ...order }) => ({
        ...order,
        packageNum: lines.length,
        auditStateStr: order.auditState ? '已审核' : '待审核',
      })),
      body,
    ),
  '/inventory/app/teacher_order/get_teacher_order_page_list': (body, me) =>
    records(
      foundOrders(0, body, me)
        .filter((order) => held(order).length > 0)
        .map((order) => {
          // The cast holds because isFound has already rejected documents whose class is missing.
          const taught = classes.get(order.classId) as TeachClass;
          // The id is that of the line, not of the student, because a return has to name lines.
          const studentList = held(order).map((line) => ({ id: line.id, ...studentOf(line.studentId) }));
          return {
            ...classFacts(taught),
            ...packagesOf(taught).find((each) => each.coursePackageId === order.coursePackageId),
            id: order.id,
            orderId: order.orderId,
            orderTime: order.orderTime,
            studentNames: studentList.map((line) => line.studentName).join('、'),
            studentList,
          };
        }),
      body,
    ),
  '/inventory/app/teacher_order/get_detail_to_edit/*': (_body, _me, request) => {
    const order = orders.get(lastOfPath(request));
    const taught = classes.get(order?.classId);
    if (!order || !taught) return refuse('该单据已被删除');
    // The lines are taken out of the answer and come back as studentList: the document's students
    // with isChecked 1, and those still without the package with 0.
    const { lines, ...head } = order;
    return {
      ...head,
      ...classFacts(taught),
      whName: warehouses.get(order.whId)?.whName,
      packageVos: packagesOf(taught),
      studentList: waitingFor(order.classId, order.coursePackageId, order).map((student) => ({
        ...student,
        isChecked: Number(lines.some((line) => line.studentId === student.studentId)),
      })),
    };
  },
  '/inventory/teacher_order/app/class_take_add': saveIssue,
  '/inventory/app/teacher_order/class_take_modify': saveIssue,
  '/inventory/app/teacher_order/class_return_add': ({ id, detailIds }) => {
    const issue = orders.get(id);
    // Only lines still held are picked, and their number must equal the number of ids sent. An
    // unknown, repeated or already returned id makes it smaller, and the whole request is refused
    // before anything changes.
    const lines = issue ? held(issue).filter((line) => detailIds.includes(line.id)) : [];
    if (!issue || lines.length !== detailIds.length) return refuse('所选学员的资料包已退回');
    takeOut([movement(issue, -lines.length)]);
    // This marks the line objects of the issue itself, so the students count as waiting from now
    // on. The state set next closes the issue to editing.
    for (const line of lines) line.returned = true;
    issue.auditState = 1;
    const orderId = documentNumber('LYTH', day(), orders.rows.length + 1);
    // The copy of the issue must lose its id, or saving it would replace the issue instead of
    // adding a document.
    return orders.save({ ...issue, id: undefined, orderId, type: 1, orderTime: day(), lines }).id;
  },
};
