/*
 * Serves lessons to teachers, principals and students, and stores the comments each side leaves on
 * them. `taughtBy` and `attendedBy` decide which lessons a user may reach, and the handlers look
 * lessons up through them, so a lookup is also the permission check. Replies are built up from
 * `lessonInfo`, extended with progress for teachers or with a student's record. The comment
 * handlers change the stored records in place, and the stamp `order_no_khdp` they set is what
 * later marks a record as commented.
 */
import type { Wire } from '@/core/types';
import { attendance, attendanceID, classes, membersOf } from '../data/classes';
import { type User, users } from '../data/people';
import {
  attachment,
  type LessonRecord,
  lessonPlans,
  lessonRecords,
  recordsOf,
  type TaughtLesson,
  tasksOf,
  taughtLessons,
} from '../data/teaching';
import { addressOf, bare, day, fail, idsOf, newId, type Operations, ok, page, storeFile } from '../kit';
import { picture } from '../pages/pictures';
import { saveLessonComment } from './lessonRecords';

const PRINCIPAL = 5;
/**
 * Unix time in seconds. As a stamp it is above 0, so it also serves as the "has been done" flag in
 * `order_no_khdp` and `order_no_eval`.
 */
const seconds = () => Math.round(Date.now() / 1000);
const hasBegun = (lesson: TaughtLesson) => lesson.begin.getTime() <= Date.now();
/**
 * Periods below 1 are divided by 0.6 before adding, and only the total is rounded: 0.6, 0.6 and
 * 1.5 count as 1 + 1 + 1.5 = 3.5, which gives 4.
 */
const hoursOf = (taught: TaughtLesson[]) =>
  Math.round(taught.reduce((sum, { periods }) => sum + (periods < 1 ? periods / 0.6 : periods), 0));
const isCommented = (record: LessonRecord) => record.order_no_khdp > 0;

/** A principal can see all lessons of the school. */
const taughtBy = (me: User) =>
  taughtLessons().filter((lesson) =>
    me.user_type === PRINCIPAL
      ? classes.get(lesson.TeachClassID)?.organization_id === me.organization_id
      : lesson.TeacherID === me.uid,
  );
/**
 * Membership of the class decides, not the attendance marked for the lesson.
 */
const attendedBy = (me: User) =>
  taughtLessons().filter((lesson) => membersOf(lesson.TeachClassID).some(({ StudentID }) => StudentID === me.uid));
/**
 * Expects a lesson from `attendedBy`. The cast hides a missing record, and `isCommented` would
 * throw on undefined.
 */
const ownRecord = (lesson: TaughtLesson, me: User) =>
  recordsOf(lesson).find(({ StudentID }) => StudentID === me.uid) as LessonRecord;

/** The record, if it belongs to a lesson that the user teaches. */
function commentable(id: unknown, me: User) {
  // An unknown id leaves `record` undefined, which matches no lesson, so the result is undefined
  // as well. Because `taughtBy` covers the whole school for a principal, a principal may comment
  // on all its records. Callers modify the returned object directly.
  const record = lessonRecords.get(id);
  return taughtBy(me).some((lesson) => lesson.id === record?.teach_schedule_id) ? record : undefined;
}
const noRecord = () => fail('没有找到这条上课记录');

function lessonInfo(lesson: TaughtLesson) {
  const { begin } = lesson;
  // Shifts the instant by the zone offset so that `toISOString` prints local time. At UTC+8 the
  // offset is -480 minutes, so 10:00 UTC becomes 18:00.
  const local = new Date(begin.getTime() - begin.getTimezoneOffset() * 60_000).toISOString();
  const [date, time] = [local.slice(0, 10), local.slice(11, 16)];
  const teacher = users.get(lesson.TeacherID);
  const plan = lessonPlans.get(lesson.id);
  // The lesson's number is its position among the lessons of its class, so it follows the order of
  // `taughtLessons`.
  const ofClass = taughtLessons().filter((each) => each.TeachClassID === lesson.TeachClassID);
  // `teach_begin_time_GTM` is in UTC, while the `plan_` fields, `date_group` and `week` are local.
  // Without a stored plan `is_beike` is false and both texts are empty.
  return {
    teach_schedule_id: lesson.id,
    teach_schedule_no: `第${ofClass.findIndex((each) => each.id === lesson.id) + 1}次课`,
    teach_name: `${classes.get(lesson.TeachClassID)?.TeachClassName}${lesson.online ? '（线上）' : ''}`,
    teach_way: lesson.online ? 2 : 1,
    teach_begin_time_GTM: begin.toISOString().slice(0, 19).replace('T', ' '),
    plan_begin_time: `${date} ${time}`,
    plan_begin_time_short: time,
    plan_begin_date: date,
    date_group: date,
    week: begin.getDay(),
    periods: lesson.periods,
    position: lesson.position,
    is_beike: !!plan,
    teacher_info: { name: teacher?.realname, icon: teacher?.icon },
    objectives: plan?.objectives ?? '',
    exercises: plan?.exercises ?? '',
    tasks: tasksOf(lesson),
  };
}

function withProgress(lesson: TaughtLesson) {
  const records = recordsOf(lesson);
  const commentStudents = records.filter(isCommented).length;
  // Rounding down keeps 100 for a fully commented class: 2 of 3 gives 66. The `|| 1` makes a class
  // without records 0 instead of NaN.
  const khdpProgress = Math.floor((100 * commentStudents) / (records.length || 1));
  return { ...lessonInfo(lesson), commentStudents, classStudents: records.length, khdpProgress };
}

/** The first task is the courseware, followed by the completed exercises. */
function studentRecord(lesson: TaughtLesson, { done, StudentID, ...record }: LessonRecord) {
  const student = users.get(StudentID);
  // A student with no attendance entry counts as 2, which leads to status 2 below; marks 1 and 3
  // lead to status 0.
  const marked = attendance.get(attendanceID(lesson.id, StudentID))?.StudentStatus ?? 2;
  // `done` counts exercises, and the courseware sits at index 0, so `done` = 2 marks the tasks at
  // index 1 and 2.
  return {
    ...record,
    status: [1, 3].includes(marked) ? 0 : 2,
    teacher_khdp_status: Number(record.order_no_khdp > 0),
    thumb: student?.icon,
    student_info: {
      chinese_name: student?.realname,
      realname: student?.realname,
      name: student?.nick_name,
      icon: student?.icon,
    },
    tasks: tasksOf(lesson).map((task, index) =>
      index > 0 && index <= done ? { ...task, taskRecord: { LearnStatus: 2 } } : task,
    ),
  };
}

/**
 * The order of the spreads matters: the tasks with the student's progress must replace the plain
 * ones from `lessonInfo`.
 */
const studentLesson = (lesson: TaughtLesson, me: User) => ({
  ...lessonInfo(lesson),
  ...studentRecord(lesson, ownRecord(lesson, me)),
});

/** Past lessons, the latest first; without `isArchives` those from today on. */
function listed(all: TaughtLesson[], body: Wire, rowOf: (lesson: TaughtLesson) => object, extra = {}) {
  // A date-time without a zone is read as local time, so this is local midnight.
  const today = new Date(`${day()}T00:00:00`);
  // `filter` returns a new array, so `reverse` does not disturb the source. A lesson that began
  // earlier today appears in both lists.
  const shown = body.isArchives ? all.filter(hasBegun).reverse() : all.filter((lesson) => lesson.begin >= today);
  const reply: Wire = page(shown, body, { pageIndex: body.pageIndex, ...extra });
  // Rows are built only for what `page` returned, not for the whole list.
  return { ...reply, data_list: reply.data_list.map(rowOf) };
}

export const operations: Operations = {
  'xuetang/GetTeacherTeachRecords': (body, me) => {
    const begun = taughtBy(me).filter(hasBegun);
    // The totals cover all begun lessons, whether the list shows past or coming ones.
    const sumInfo = { TotalSchedules: begun.length, TotalCoursePeriods: hoursOf(begun) };
    return listed(taughtBy(me), body, withProgress, { sumInfo });
  },
  'xuetang/GetTeacherTeachOverview': ({ teachScheduleID }, me) => {
    const lesson = taughtBy(me).find(({ id }) => id === teachScheduleID);
    if (!lesson) return fail('没有找到这节课');
    const records = recordsOf(lesson);
    return {
      schedule_info: { ...lessonInfo(lesson), classMembers: records.map(({ StudentID }) => ({ uid: StudentID })) },
      student_teach_records: records.map((record) => studentRecord(lesson, record)),
    };
  },
  'xuetang/UpdateScheduleInfo': ({ teachScheduleID, contentType, content }, me) => {
    if (!taughtBy(me).some(({ id }) => id === teachScheduleID)) return fail('没有找到这节课');
    // `contentType` becomes a field name in the next statement, so this check keeps a request from
    // writing other fields, such as `id`.
    if (!['objectives', 'exercises'].includes(contentType)) return fail('无法修改这项内容');
    lessonPlans.save({ id: teachScheduleID, [contentType]: content });
  },
  'xuetang/PostTeacherEval': ({ teachRecordID, evalContent }, me) => {
    const record = commentable(teachRecordID, me);
    if (!record) return noRecord();
    Object.assign(record, { teacher_evaluate_content: evalContent, order_no_khdp: seconds() });
  },
  'xuetang/UploadTeachRecordDetailContent': async (body, me) => {
    const record = commentable(body.teachRecordID, me);
    // Takes the first file in the request, whatever its field is called.
    const file = Object.values(body).find((value): value is File => value instanceof File);
    if (!record) return noRecord();
    // Both refusals come before `storeFile`, so a rejected upload is not stored.
    if (!file || !/^(image|video)\//.test(file.type)) return fail('只能上传图片或视频');
    const address = addressOf(await storeFile(file));
    // A video needs a separate preview picture, whereas an image is passed with its address alone.
    const attachment_info = file.type.startsWith('video')
      ? attachment(newId(), 3, picture('stage', file.name), address)
      : attachment(newId(), 1, address);
    record.attachments_khdp.push(attachment_info);
    record.order_no_khdp = seconds();
    return bare(ok({ attachment_info }));
  },
  'xuetang/RemoveTeachRecordDetail': ({ detailID }, me) => {
    // The request names only the file, so the record holding it is searched first and then checked
    // for permission. An unknown file gives an undefined id and ends in the same refusal.
    const holder = lessonRecords.rows.find((row) => row.attachments_khdp.some((item) => item.detail_id === detailID));
    const record = commentable(holder?.teach_record_id, me);
    if (!record) return fail('该文件已被删除');
    record.attachments_khdp = record.attachments_khdp.filter((item) => item.detail_id !== detailID);
  },
  'xuetang/PostTeacherEvalAttachmentShare': ({ sourceTeachRecordID, targetTeachRecordIDs }, me) => {
    const source = commentable(sourceTeachRecordID, me);
    if (!source) return noRecord();
    // Targets that the user may not comment on are dropped silently, and the others are still
    // served.
    for (const target of idsOf(targetTeachRecordIDs).flatMap((id) => commentable(id, me) ?? [])) {
      // Compares by `lecture_info.id`, because every copy gets its own `detail_id`. Sharing twice,
      // or sharing with the source itself, therefore adds nothing.
      const held = target.attachments_khdp.map((item) => item.lecture_info.id);
      const missing = source.attachments_khdp.filter((item) => !held.includes(item.lecture_info.id));
      // The new `detail_id` lets `RemoveTeachRecordDetail` remove one copy without touching the
      // others.
      target.attachments_khdp.push(...missing.map((item) => ({ ...item, detail_id: newId() })));
      if (missing.length) target.order_no_khdp = seconds();
    }
  },

  'xuetang/GetStudentTeachRecords': (body, me) => listed(attendedBy(me), body, (lesson) => studentLesson(lesson, me)),
  'xuetang/GetStudentGrowthRecords': (body, me) => {
    const commented = attendedBy(me).filter((lesson) => isCommented(ownRecord(lesson, me)));
    // Forces the archive view, so the reply has past lessons, latest first, whatever the client
    // sent.
    return listed(commented, { ...body, isArchives: true }, (lesson) => studentLesson(lesson, me));
  },
  'xuetang/GetStudentTeachRecordSumInfo': (_body, me) => {
    const begun = attendedBy(me).filter(hasBegun);
    const courses = new Set(begun.map((lesson) => classes.get(lesson.TeachClassID)?.CourseSpecialty));
    // Stays undefined for a student whose lessons have not begun yet.
    const StartDate = begun[0] && lessonInfo(begun[0]).plan_begin_time;
    return { sumInfo: { StartDate, TotalCourseSpecialty: courses.size, TotalCoursePeriods: hoursOf(begun) } };
  },
  'xuetang/GetStudentTeachRecordDetail': ({ teachScheduleID }, me) => {
    const lesson = attendedBy(me).find(({ id }) => id === teachScheduleID);
    return lesson ? studentLesson(lesson, me) : noRecord();
  },
  'xuetang/PostParentEval': (body, me) => {
    // The spelling of the key picks the case: `teachRecordID` goes to `saveLessonComment`,
    // `teachRecordId` is the parent's evaluation handled below.
    if ('teachRecordID' in body) return saveLessonComment(body);
    const record = lessonRecords.get(body.teachRecordId);
    // A missing record and another student's record get the same answer.
    if (record?.StudentID !== me.uid) return noRecord();
    // The stamp set below makes the evaluation final, so a second one is refused.
    if (record.order_no_eval) return fail('这节课已经评价过了');
    Object.assign(record, {
      order_no_eval: seconds(),
      parent_evaluate_content: body.evalContent,
      parent_evaluate_teacherScore: body.evalTeacherScore,
      parent_evaluate_coursewareScore: body.evalCoursewareScore,
      parent_evaluate_networkScore: body.evalNetworkScore,
      parent_evaluate_options: idsOf(body.options),
    });
  },
};
