/*
 * Seeds the classes with their members, lessons and attendance, and assembles the class record
 * that the lists return. One short row per class feeds everything: classes come from the rows,
 * lessons from the classes of the current term, and attendance from the lessons already held.
 * Dates are offsets from today, so the demo looks the same on any day. `classInfo` works out its
 * counts and remaining lessons from these tables on each call.
 */
import type { Wire } from '@/core/types';
import { day, guid, table } from '../kit';
import { picture } from '../pages/pictures';
import { levelsOf, timeSlots } from './courses';
import { organisations } from './organisations';
import { type User, users } from './people';
import { campusID, classRooms, schools } from './schools';
import { students } from './students';
import { fullName, isCurrent, termID, terms } from './terms';

export interface TeachClass {
  TeachClassID: string;
  TeachClassName: string;
  QuarterID: string;
  SchoolID: string;
  CourseSpecialty: string;
  CourseLevel: string;
  CourseLevelName: string;
  TeacherID: string;
  TeachClassRoomID: string;
  MaxStudents: number;
  /** The weekly time: weekday, start and end, separated by spaces. */
  Description: string;
  Status: number;
  /** Whether parents can join by scanning the class's QR code. */
  IsToScanning: number;
  organization_id: string;
}

/**
 * `level`, `slot` and `room` are positions in the lists for the course, the organisation and the
 * campus, so reordering those lists changes the classes. `students` is a range of the student
 * table: [9, 8] takes the rows 9 to 16. Without a term the class is in the current one, and
 * without a room it gets the first of its campus.
 */
type Row = [
  name: string,
  campus: string,
  teacher: string,
  course: string,
  level: number,
  /** The weekly lessons, counted from today: 0 is today's weekday, 1 tomorrow's. */
  weekday: number,
  slot: number,
  students: [from: number, count: number],
  term?: string,
  room?: number,
];

/**
 * The days from today to the next such weekday (0 is Sunday), because the timetables of campuses only show the weekend.
 */
const until = (weekday: number) => (weekday - new Date().getDay() + 7) % 7;

/** The account `teacher` has a lesson today and had one yesterday, on whatever date the server runs. */
const rows: Row[] = [
  ['珠心算周末提高班', 'wensan', 'teacher', 'C01', 2, 0, 1, [0, 9]],
  ['珠心算启蒙一班', 'wensan', 'teacher', 'C01', 0, 0, 3, [9, 8]],
  ['珠心算进阶班（备战全国珠心算比赛集训）', 'jiangcun', 'teacher', 'C01', 3, 6, 2, [0, 6]],
  ['小楷入门班', 'wensan', 'xixi.wu', 'C03', 0, 2, 4, [4, 10]],
  ['创意绘画一班', 'jiangcun', 'choose', 'C04', 0, 3, 3, [14, 8]],
  ['4M全脑训练二班', 'chengxi', 'xixi.ouyang', 'C05', 1, 4, 2, [20, 10]],
  ['英语分级阅读A班', 'chengxi', 'xixi.zheng', 'C06', 1, 5, 4, [28, 8]],
  ['幼儿园珠心算体验班', 'cuiyuan', 'first', 'C01', 0, until(3), 6, [30, 6]],
  ['珠心算启蒙班', 'wensan', 'teacher', 'C01', 0, 0, 1, [0, 9], 'last'],
  ['锦官珠心算一班', 'chunxi', 'jinguan.deng', 'C01', 0, 0, 2, [36, 8]],
  ['锦官绘画二班', 'jiuyan', 'jinguan.ran', 'C04', 1, 2, 3, [42, 8]],
  ['海风珠心算一班', 'laoshan', 'haifeng.qu', 'C01', 1, 1, 2, [50, 6]],
  ['专注力训练班', 'laoshan', 'haifeng.jiang', 'C07', 0, 3, 3, [54, 6]],
  ['珠心算周六二班', 'wensan', 'choose', 'C01', 1, until(6), 0, [17, 6], 'current', 1],
  ['珠心算周日冲级班', 'wensan', 'first', 'C01', 3, until(0), 2, [24, 7], 'current', 1],
];

const WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];
/**
 * The time is added because a date alone is read as UTC, and `getDay` would then give the day
 * before in time zones west of it.
 */
export const weekdayOf = (date: string) => WEEKDAYS[new Date(`${date}T00:00:00`).getDay()];
/**
 * Name, campus and term together must be unique. The term is part of the id so that a class can
 * return under the same name in another term.
 */
const classID = (row: Row) => guid(`class/${row[0]}/${row[1]}/${row[8] ?? 'current'}`);

export const classes = table<TeachClass>('TeachClassID', () =>
  rows.map((row) => {
    const [TeachClassName, campus, teacher, course, levelIndex, weekday, slot, , term = 'current', roomIndex = 0] = row;
    const SchoolID = campusID(campus);
    // The organisation follows from the campus, and the term, time slot and teacher below are all
    // looked up within it.
    const org = schools.get(SchoolID)?.organization_id as string;
    const level = levelsOf(course)[levelIndex];
    // A campus with too few rooms gives undefined here, and the class then gets an empty room id.
    const room = classRooms.rows.filter((each) => each.SchoolID === SchoolID)[roomIndex];
    const time = timeSlots.rows.filter((each) => each.organization_id === org)[slot];
    // The login alone isn't enough, since a person may work for two organisations. The teacher has
    // to be the user row that belongs to this one. A row with an unknown login fails when the
    // `uid` is read.
    const lecturer = users.rows.find((user) => user.loginname === teacher && user.organization_id === org) as User;
    return {
      TeachClassID: classID(row),
      TeachClassName,
      QuarterID: termID(org, term),
      SchoolID,
      CourseSpecialty: course,
      CourseLevel: level.value,
      CourseLevelName: level.allLabel,
      TeacherID: lecturer.uid,
      TeachClassRoomID: room?.TeachClassRoomID ?? '',
      MaxStudents: 15,
      Description: `${weekdayOf(day(weekday))} ${time.TimeStart} ${time.TimeEnd}`,
      Status: 1,
      IsToScanning: 0,
      organization_id: org,
    };
  }),
);

export interface ClassMember {
  teachclassmemberID: string;
  TeachClassID: string;
  StudentID: string;
  JoinDate: string;
  /** 1 in the class, 3 has left it. */
  Status: number;
  /** Lessons bought. */
  CourseNum: number;
}

/**
 * Members join on successive days, starting 60 days ago, or 190 for a class of the last term. The
 * fifth and tenth members have bought only 4 lessons instead of 24, so the demo has students who
 * are running low.
 */
export const classMembers = table<ClassMember>('teachclassmemberID', () =>
  rows.flatMap((row) => {
    const [from, count] = row[7];
    return students.rows.slice(from, from + count).map((student, index) => ({
      teachclassmemberID: guid(`member/${classID(row)}/${student.StudentID}`),
      TeachClassID: classID(row),
      StudentID: student.StudentID,
      JoinDate: day((row[8] === 'last' ? -190 : -60) + index),
      Status: 1,
      CourseNum: index % 5 === 4 ? 4 : 24,
    }));
  }),
);

/**
 * Those who have left keep their record but drop out here, and so out of the class size, the
 * member list and new attendance seeds.
 */
export const membersOf = (TeachClassID: unknown) =>
  classMembers.rows.filter((member) => member.TeachClassID === TeachClassID && member.Status !== 3);

/** One lesson: a `TeachClassSchedule` with its day and times. */
export interface Lesson {
  TeachScheduleID: string;
  TeachClassID: string;
  TeachClassRoomID: string;
  TeacherID: string;
  date: string;
  start: string;
  end: string;
  /** The roll call is done. */
  held: boolean;
}

/**
 * Four weeks back to four weeks ahead, which gives nine lessons per class.
 */
const WEEKS = [-4, -3, -2, -1, 0, 1, 2, 3, 4];

/**
 * Classes of other terms get no lessons, so they have no attendance or used hours either.
 */
export const lessons = table<Lesson>('TeachScheduleID', () =>
  classes.rows
    .filter((each) => isCurrent(terms.get(each.QuarterID)))
    .flatMap((each) => {
      // The offset from today isn't stored in the class, so its row is found again through the id.
      // A class that didn't come from `rows` would throw here.
      const weekday = (rows.find((row) => classID(row) === each.TeachClassID) as Row)[5];
      // Relies on the order weekday, start, end in the description, with single spaces between
      // them.
      const [, start, end] = each.Description.split(' ');
      // With weekday 0 the past lessons fall on days -28, -21, -14 and -7, and the first three are
      // held. With weekday 6 they fall on -22, -15, -8 and -1, and only -22 and -8 are held,
      // because -15 is the forgotten one.
      return WEEKS.map((week) => ({
        TeachScheduleID: guid(`lesson/${each.TeachClassID}/${week}`),
        TeachClassID: each.TeachClassID,
        TeachClassRoomID: each.TeachClassRoomID,
        TeacherID: each.TeacherID,
        date: day(weekday + week * 7),
        start,
        end,
        // The latest past lesson of every class still needs its roll call, and for one older lesson it was forgotten.
        held: weekday + week * 7 < -7 && weekday + week * 7 !== -15,
      }));
    }),
);

/**
 * `filter` gives a new array, so sorting it leaves the table's own order alone. The date leads the
 * compared text, and the start time decides only within a day.
 */
export const lessonsOf = (TeachClassID: unknown) =>
  lessons.rows
    .filter((lesson) => lesson.TeachClassID === TeachClassID)
    .sort((a, b) => `${a.date} ${a.start}`.localeCompare(`${b.date} ${b.start}`));

export interface Attendance {
  id: string;
  TeachScheduleID: string;
  StudentID: string;
  /** 0 not marked, 1 on leave, 2 present, 3 absent, 4 made up. */
  StudentStatus: number;
}

/**
 * The id follows from lesson and student, so there is one record per pair and it can be addressed
 * without a search.
 */
export const attendanceID = (lesson: string, student: string) => guid(`attendance/${lesson}/${student}`);

/**
 * Only held lessons get records. The position of the lesson plus that of the member picks the
 * status, which spreads leave and absence evenly: a sum of 3 or 14 is on leave, 7 or 20 is absent,
 * and 4 is present. Leave is tested first.
 */
export const attendance = table<Attendance>('id', () =>
  lessons.rows
    .filter((lesson) => lesson.held)
    .flatMap((lesson, row) =>
      membersOf(lesson.TeachClassID).map((member, index) => ({
        id: attendanceID(lesson.TeachScheduleID, member.StudentID),
        TeachScheduleID: lesson.TeachScheduleID,
        StudentID: member.StudentID,
        StudentStatus: (row + index) % 11 === 3 ? 1 : (row + index) % 13 === 7 ? 3 : 2,
      })),
    ),
);

/** The number of lessons that the student has used in this class. */
export function usedHours(member: ClassMember) {
  // Attendance records don't name a class, and a student can be in several. Without this set,
  // lessons attended in another class would count here too.
  const inClass = new Set(lessonsOf(member.TeachClassID).map((lesson) => lesson.TeachScheduleID));
  // Only status 2 uses up a lesson. Leave, absence and a made-up lesson don't.
  return attendance.rows.filter(
    (each) => each.StudentID === member.StudentID && each.StudentStatus === 2 && inClass.has(each.TeachScheduleID),
  ).length;
}

/** A class as the class lists return it. */
export function classInfo(each: TeachClass): Wire {
  const school = schools.get(each.SchoolID);
  const term = terms.get(each.QuarterID);
  const teacher = users.get(each.TeacherID);
  const scheduled = lessonsOf(each.TeachClassID);
  const members = membersOf(each.TeachClassID);
  // Counts lessons whose roll call is done, not those whose date has passed.
  const past = scheduled.filter((lesson) => lesson.held).length;
  // `ClassStatus` is 0 without lessons or before the first roll call, 1 when all are held and 2 in
  // between, so three held out of nine gives 2. The class can be edited only while it has no
  // lessons and its term is current.
  return {
    teach_class: { ...each, ID: each.TeachClassID },
    id: each.TeachClassID,
    class_id: each.TeachClassID,
    class_name: each.TeachClassName,
    school_name: school?.SchoolName ?? '',
    school_type: school?.Type ?? 1,
    quarter_name: fullName(term),
    room_name: classRooms.get(each.TeachClassRoomID)?.ClassRoomName ?? '',
    teacher_name: teacher?.realname ?? '',
    teacher_icon: teacher?.icon ?? '',
    time_list: each.Description.split(' ').filter(Boolean),
    CourseLevelName: each.CourseLevelName,
    classNum: members.length,
    actualClassMemberNum: members.length,
    is_class_edit: scheduled.length === 0 && isCurrent(term),
    isHasClassHour: scheduled.length > 0,
    classHourCourseNum: scheduled.length,
    consumClassHour: past,
    ClassStatus: scheduled.length === 0 ? 0 : past === scheduled.length ? 1 : past > 0 ? 2 : 0,
    IsCurrentQuarter: isCurrent(term) ? 1 : 0,
    IsToScanning: each.IsToScanning,
    qr_code: picture('qr', each.TeachClassID),
    qr_code_simple: picture('qr', each.TeachClassID),
    member_list: members.map((member) => {
      // The same id finds both the student record and the user account, which holds the name,
      // phone and icon. If there is no account, those fields stay undefined.
      const student = students.get(member.StudentID);
      const user = users.get(member.StudentID);
      return {
        teachclassmemberID: member.teachclassmemberID,
        uid: member.StudentID,
        realname: user?.realname,
        mobile: user?.phone_full,
        icon: user?.icon,
        StudentSurCourseNum: member.CourseNum - usedHours(member),
        student,
      };
    }),
  };
}

// States which table each id column points to. These calls stand at the end because they read the
// table constants, which must be initialised by then.
attendance.refersTo({ TeachScheduleID: lessons, StudentID: students });
classMembers.refersTo({ TeachClassID: classes, StudentID: students });
classes.refersTo({
  QuarterID: terms,
  SchoolID: schools,
  TeacherID: users,
  TeachClassRoomID: classRooms,
  organization_id: organisations,
});
lessons.refersTo({ TeachClassID: classes, TeachClassRoomID: classRooms, TeacherID: users });
