/*
 * Serves the timetable: it lists, plans, moves and deletes lessons. Reading goes through found,
 * which limits lessons to classes the user may see, and then lessonItem, which joins each lesson
 * with its class, school, room and teacher. Saving turns the request into one or more dated times,
 * tests them with clash against the stored lessons and only then writes. Dates and times are kept
 * as zero-padded text, which is why plain string comparison orders them.
 */
import type { Wire } from '@/core/types';
import { classes, classInfo, type Lesson, lessons, lessonsOf, weekdayOf } from '../data/classes';
import { courseBy } from '../data/courses';
import { lessonPhotos } from '../data/lessonRecords';
import { staffOf, type User, users } from '../data/people';
import { classRooms, placesOf, schools, visibleTo } from '../data/schools';
import { isCurrent } from '../data/terms';
import { among, day, newId, type Operations, ok, page, refuse } from '../kit';
import { termOption, termsOf } from './terms';

/**
 * Without a zone in the text, the time is read in the server's local zone.
 */
const startOf = (lesson: Lesson) => new Date(`${lesson.date}T${lesson.start}:00`).getTime();

/** A lesson in the format of the timetables. */
export function lessonItem(lesson: Lesson): Wire {
  // The class, room or teacher may no longer exist. The lookups then give undefined and the item
  // falls back to blanks instead of failing.
  const each = classes.get(lesson.TeachClassID);
  const school = schools.get(each?.SchoolID);
  const room = classRooms.get(lesson.TeachClassRoomID);
  const teacher = users.get(lesson.TeacherID);
  const { quarter_name } = each ? classInfo(each) : { quarter_name: '' };
  // Positive once the lesson has begun, negative before. An unheld lesson that began 3 days ago
  // still gets scheduleStatus 1 and isEdit 1; after 15 days it gets 3 and 0.
  const days = (Date.now() - startOf(lesson)) / 86_400_000;
  return {
    class_schedule: lesson,
    schedule_id: lesson.TeachScheduleID,
    TeachScheduleNo: lessonsOf(lesson.TeachClassID).indexOf(lesson) + 1,
    BeginTime: `${lesson.date} ${lesson.start}:00`,
    BeginDateStr: lesson.date,
    weekStr: weekdayOf(lesson.date),
    BeginTimeStr: lesson.start,
    EndTimeStr: lesson.end,
    class_id: lesson.TeachClassID,
    class_name: each?.TeachClassName,
    course_id: each?.CourseSpecialty,
    course_name: courseBy(each?.CourseSpecialty)?.courseName,
    level_value: each?.CourseLevel,
    level_name: each?.CourseLevelName,
    school_id: school?.SchoolID,
    school_name: school?.SchoolName,
    school_type: school?.Type,
    room_id: lesson.TeachClassRoomID,
    room_name: room?.ClassRoomName ?? '',
    teacher_name: teacher?.realname ?? '',
    teacher_icon: teacher?.icon ?? '',
    quarter_name,
    is_schedule_finish: lesson.held,
    // 2 held, 3 too long ago for a roll call, 1 still to come.
    scheduleStatus: lesson.held ? 2 : days > 14 ? 3 : 1,
    // The roll call can be done or corrected for two weeks.
    isEdit: days > 14 ? 0 : 1,
    Description: lessonPhotos.get(lesson.TeachScheduleID)?.Description ?? '',
  };
}

/**
 * Cuts '2024-05-06 09:30:00' to '2024-05-06', the form in which lesson dates are stored and
 * compared.
 */
const asDate = (text: string) => text.slice(0, 10);

/** The lessons of a class: one per weekly slot in turn, until the requested number is reached. */
function plan(sent: Wire) {
  // A slot is sent as its first start and end, such as '2024-05-06 09:00:00;2024-05-06 10:30:00',
  // and is split into two pairs of date and time.
  const firsts = (sent.TimeList as string[]).map((slot) => slot.split(';').map((time) => time.split(' ')));
  return Array.from({ length: Number(sent.Periods) }, (_, index) => {
    // The remainder picks the slot and the quotient below gives the week. With two slots and 5
    // periods, indexes 0, 2 and 4 take the first slot in weeks 0, 1 and 2, and indexes 1 and 3 the
    // second in weeks 0 and 1.
    const [[first, start], [, end]] = firsts[index % firsts.length];
    // The offset is counted from today because that is what day takes. Rounding absorbs the hour
    // by which a clock change can make the span differ from whole days.
    const away = Math.round(
      (new Date(`${first}T00:00:00`).getTime() - new Date(`${day()}T00:00:00`).getTime()) / 86_400_000,
    );
    return {
      date: day(away + 7 * Math.floor(index / firsts.length)),
      start: start.slice(0, 5),
      end: end.slice(0, 5),
    };
  });
}

/**
 * Finds a stored lesson on the same day that shares the teacher or the room and overlaps in time.
 * The comparisons are strict, so a lesson ending at 10:00 does not clash with one starting at
 * 10:00. The lesson's own id is left out, otherwise moving it slightly would clash with its old
 * time.
 */
const clash = (lesson: Partial<Lesson>) =>
  lessons.rows.find(
    (other) =>
      other.TeachScheduleID !== lesson.TeachScheduleID &&
      other.date === lesson.date &&
      (other.TeacherID === lesson.TeacherID || other.TeachClassRoomID === lesson.TeachClassRoomID) &&
      other.start < (lesson.end as string) &&
      (lesson.start as string) < other.end,
  );

/**
 * Collects the options for the filters and forms. A teacher's school_ids join the own campus with
 * the schools of the classes taught, and a school can occur twice. The term sort is stable, so
 * current terms move to the front and the rest keep their order.
 */
function choices(me: User) {
  const places = placesOf(me);
  return {
    all_teacher_list: staffOf(me.organization_id).map((user) => ({
      value: user.uid,
      label: user.realname,
      school_ids: [
        user.campusID,
        ...classes.rows.filter((each) => each.TeacherID === user.uid).map((each) => each.SchoolID),
      ].join(),
    })),
    all_school_list: places.map((school) => ({ school })),
    all_room_list: classRooms.rows
      .filter((room) => places.some((school) => school.SchoolID === room.SchoolID))
      .map((room) => ({ value: room.TeachClassRoomID, label: room.ClassRoomName, schoolId: room.SchoolID })),
    // The app selects the first one by default.
    all_quarter_list: termsOf(me)
      .toSorted((a, b) => Number(isCurrent(b)) - Number(isCurrent(a)))
      .map(termOption),
  };
}

/** The lessons that match a condition, the earliest first. */
export function found(condition: Wire, me: User) {
  // Doubles as the permission check and the lookup: a lesson whose class is not in this map is
  // dropped, whatever the condition says.
  const mine = new Map(visibleTo(classes.rows, me).map((each) => [each.TeachClassID, each]));
  return lessons.rows
    .filter((lesson) => {
      const each = mine.get(lesson.TeachClassID);
      // The start date is inclusive and the end date exclusive: from 2024-05-06 to 2024-05-08
      // returns the lessons of the 6th and 7th.
      return (
        each &&
        among(each.CourseSpecialty, condition.CourseSpecialty) &&
        among(each.CourseLevel, condition.CourseLevel) &&
        among(each.QuarterID, condition.QuarterID) &&
        among(each.SchoolID, condition.SchoolID, condition.SchoolIDs) &&
        among(lesson.TeachClassID, condition.TeachClassID) &&
        among(lesson.TeacherID, condition.TeacherID, condition.TeacherIDs) &&
        among(lesson.TeachClassRoomID, condition.TeachClassRoomID) &&
        (!condition.BeginTimeStart || lesson.date >= asDate(condition.BeginTimeStart)) &&
        (!condition.BeginTimeEnd || lesson.date < asDate(condition.BeginTimeEnd))
      );
    })
    .sort((a, b) => startOf(a) - startOf(b));
}

export const operations: Operations = {
  'teach/GetTeacherSchedule': ({ quarterID }, me) =>
    page(found({ QuarterID: quarterID, TeacherID: me.uid }, me).map(lessonItem)),
  'course/saveTeachClassSchedule': (sent: Wire) => {
    const { TeachScheduleID, TeachClassID, TeachClassRoomID, TeacherID } = sent;
    // A request with an id moves that one lesson to the time sent; without an id it plans a
    // series. Characters 11 to 15 of '2024-05-06 09:30:00' are '09:30'.
    const planned = TeachScheduleID
      ? [{ date: asDate(sent.BeginTime), start: sent.BeginTime.slice(11, 16), end: sent.EndTime.slice(11, 16) }]
      : plan(sent);
    const records = planned.map((time) => ({ TeachScheduleID, TeachClassID, TeachClassRoomID, TeacherID, ...time }));
    // The whole series is checked before the first save, so a clash in the last week leaves the
    // timetable unchanged.
    const other = records.map(clash).find(Boolean);
    if (other) return refuse(`${other.date} ${other.start} 教师或教室已有排课`);
    for (const record of records) {
      // A moved lesson is saved under its own id, and a planned one gets a new id here.
      lessons.save({ held: false, ...record, TeachScheduleID: record.TeachScheduleID ?? newId() });
    }
    return ok();
  },
  'course/teachClassScheduleList': ({ condition = {} }: Wire, me) => {
    // isOnlyConditionList has three cases: 1 asks for the options alone, another truthy value for
    // the lessons alone, and without it the first page carries both.
    if (Number(condition.isOnlyConditionList) === 1) return ok(choices(me));
    const list = page(found(condition, me).map(lessonItem), condition);
    if (condition.isOnlyConditionList || Number(condition.pageIndex) > 1) return list;
    const { all_teacher_list } = choices(me);
    const places = placesOf(me);
    // This reply nests the teachers under Data.data.data_list and pairs rooms with their school,
    // unlike the flat lists of choices.
    return {
      ...list,
      all_class_list: visibleTo(classes.rows, me)
        .filter(({ CourseLevel }) => !condition.CourseLevel || CourseLevel === condition.CourseLevel)
        .map(classInfo),
      all_room_list: classRooms.rows
        .filter((room) => places.some((school) => school.SchoolID === room.SchoolID))
        .map((class_room) => ({ class_room, school: schools.get(class_room.SchoolID) })),
      all_teacher_list: { Data: { data: { data_list: all_teacher_list } } },
    };
  },
  'course/deleteTeachClassSchedule': ({ id }) => {
    // A held lesson stays. An id that is not found passes this test and goes on to remove.
    if (lessons.get(id)?.held) return refuse('已上课的课次不能删除');
    lessons.remove(id);
    return ok();
  },
};
