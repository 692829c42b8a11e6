/*
 * Manages schools and their classrooms. What a user sees starts from placesOf, and the searches
 * narrow that list step by step before it is formatted and paged. Saves merge the sent fields over
 * the stored row and turn form values into numbers. A school or room that a class still refers to
 * cannot be deleted, since lessons and classes look it up by id.
 */
import type { Wire } from '@/core/types';
import { classes } from '../data/classes';
import { courseBy, courses } from '../data/courses';
import { staffOf } from '../data/people';
import { type ClassRoom, classRooms, placesOf, type School, schools } from '../data/schools';
import { day, idsOf, matching, type Operations, ok, page, refuse, withStatus } from '../kit';

function schoolItem(school: School): Wire {
  // A course code that is no longer known is skipped. The joined names are filled for schools of
  // Type 2 only, while the course list is sent for the other types too.
  const taught = school.courses.flatMap((code) => courseBy(code) ?? []);
  return {
    school,
    SchoolCreateDateStr: school.SchoolCreateDate,
    cooperativeCourseNames: school.Type === 2 ? taught.map((course) => course.courseName).join('，') : '',
    school_course_list: taught.map((course) => ({ CourseSpecialty: course.courseSpecialty, courseInfo: course })),
  };
}

/** The client sends the founding day as the stored text, as an ISO time or in milliseconds. */
const dayOf = (date: unknown) => {
  // Stored text is returned as it is, so saving a form again cannot shift the day through a time
  // zone.
  if (typeof date === 'string' && /^\d{4}-\d\d-\d\d$/.test(date)) return date;
  const time = new Date(date as string | number);
  // The 'sv' locale writes dates as YYYY-MM-DD. The day is taken in Shanghai, so
  // '2024-03-01T16:00:00Z' becomes 2024-03-02. An unreadable value falls back to today.
  return Number.isNaN(time.getTime()) ? day() : time.toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });
};

function saveSchool({ info }: Wire, me: { organization_id: string }) {
  if (!info.SchoolName) return refuse('请输入名称');
  const stored = schools.get(info.SchoolID);
  // Password is taken out so that it does not end up in the school row. The courses are taken out
  // because they are stored under another name, as a list of ids.
  const { courseSpecialtys, Password, ...record } = info;
  // Later spreads win: defaults, then the stored row, then what was sent. Courses are replaced
  // only if the request has them, so a form without that field keeps the stored ones, while an
  // empty selection is still passed on. The founding day is kept in the same way when none is
  // sent.
  schools.save({
    courses: [],
    organization_id: me.organization_id,
    ...stored,
    ...record,
    Type: Number(info.Type),
    Status: Number(info.Status),
    IsCooperate: Number(info.IsCooperate ?? 0),
    SchoolCreateDate: info.SchoolCreateDate ? dayOf(info.SchoolCreateDate) : (stored?.SchoolCreateDate ?? day()),
    ...(courseSpecialtys !== undefined && { courses: idsOf(courseSpecialtys) }),
  });
  return ok();
}

const option = (school: School) => ({ value: school.SchoolID, label: school.SchoolName });

export const operations: Operations = {
  'sso/schoolList': (body, me) => {
    const { Type, Status, SchoolName, UserRealName, ContactTelphone, UserEmail, SchoolAddress, SchoolID } = body;
    const all = placesOf(me);
    // Type 0, an empty one or none at all means no filter.
    let rows = Number(Type) ? all.filter((school) => school.Type === Number(Type)) : all;
    // Each matching works on the result of the one before, so a school has to meet all the
    // criteria. The SchoolID typed in the search is compared with ManageSchoolID, not with the
    // record's key.
    rows = matching(matching(withStatus(rows, Status), SchoolName, 'SchoolName'), UserRealName, 'UserRealName');
    rows = matching(matching(rows, ContactTelphone, 'ContactTelphone'), UserEmail, 'UserEmail');
    rows = matching(matching(rows, SchoolAddress, 'SchoolAddress'), SchoolID, 'ManageSchoolID');
    // The options are built from the unfiltered list, so a search does not shrink the choices in
    // the form. Only schools of Type 1 are offered there.
    return page(rows.map(schoolItem), body, {
      data_version: 0,
      all_course_list: courses.rows,
      allSchoolList: all.filter((school) => school.Type === 1).map(option),
      allTeacherList: staffOf(me.organization_id).map((user) => ({ value: user.uid, label: user.realname })),
    });
  },
  'sso/saveSchool_1': saveSchool,
  'sso/saveSchool_2': saveSchool,
  'sso/deleteSchool': ({ id }) => {
    if (classes.rows.some((each) => each.SchoolID === id)) return refuse('该校区还有班级，不能删除');
    schools.remove(id);
    return ok();
  },
  'sso/saveSchoolCourse': ({ schoolId, courseSpecialtys }) => {
    const school = schools.get(schoolId);
    if (!school) return refuse('该幼儿园已被删除');
    // Replaces the whole list of courses, so the request must name the ones to keep as well.
    school.courses = idsOf(courseSpecialtys);
    return ok();
  },
  'Dropdown/SimpleSchoolByUserList': (body, me) => {
    // The filters may come inside condition or directly in the body.
    const { SchoolName, Type } = body.condition ?? body;
    const rows = placesOf(me).filter((school) => !Number(Type) || school.Type === Number(Type));
    return page(matching(rows, SchoolName, 'SchoolName').map(option), body);
  },
  'sso/StudentArchivesSchool': (_body, me) => page(placesOf(me).map(option)),
  'teach/teachClassRoomList': (body, me) => {
    const places = placesOf(me);
    // A room shows up only if its school is among the user's places, even when SchoolID names
    // another school.
    const rows = withStatus(classRooms.rows, body.Status).filter(
      (room) =>
        places.some((school) => school.SchoolID === room.SchoolID) &&
        (!body.SchoolID || room.SchoolID === body.SchoolID),
    );
    const item = (class_room: ClassRoom) => ({ class_room, school: schools.get(class_room.SchoolID) });
    const all_school_list = places.map((school) => ({ school }));
    return page(matching(rows, body.ClassRoomName, 'ClassRoomName').map(item), body, { all_school_list });
  },
  'teach/saveTeachClassRoom': ({ classRoomInfo }: Wire) => {
    const { Status, ClassRoomSize } = classRoomInfo;
    // The form may send these two as text; '30' is stored as 30, so later comparisons and sums see
    // numbers.
    classRooms.save({ ...classRoomInfo, Status: Number(Status), ClassRoomSize: Number(ClassRoomSize) });
    return ok();
  },
  'teach/deleteTeachClassRoom': ({ id }) => {
    if (classes.rows.some((each) => each.TeachClassRoomID === id)) return refuse('该教室正在使用，不能删除');
    classRooms.remove(id);
    return ok();
  },
};
