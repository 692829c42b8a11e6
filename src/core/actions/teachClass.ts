import { operation, withList, withNothing, withSent } from '../operation';
import type { PageSearch } from '../store/lists';
import type { Wire } from '../types';
import { joinIds } from '../utils/values';

/** A teaching class, as it is saved and as lists hold it under `teach_class`. */
export interface TeachClass {
  /** Absent for a new class. */
  TeachClassID?: string;
  TeachClassName: string;
  QuarterID: string;
  SchoolID: string;
  CourseSpecialty: string;
  CourseLevel: string;
  CourseLevelName: string;
  TeacherID?: string;
  TeachClassRoomID?: string;
  MaxStudents: string;
  /** The weekly time, such as "周一 08:00 09:00". */
  Description: string;
  /** 1 active, any other value stopped. */
  Status: number;
  /** The class's id once more; only the server sends it. */
  ID?: string;
}

/** A class as the class lists give it. */
export interface TeachClassInfo {
  teach_class: TeachClass;
  class_id: string;
  class_name: string;
  school_name: string;
  quarter_name: string;
  room_name?: string;
  teacher_name?: string;
  teacher_icon?: string;
  /** Weekday, start and end. */
  time_list?: string[];
  /** 1 campus, 2 kindergarten. */
  school_type?: number;
  CourseLevelName?: string;
  classNum?: number;
  actualClassMemberNum?: number;
  is_class_edit?: boolean;
  isHasClassHour?: boolean;
  classHourCourseNum?: number;
  consumClassHour?: number;
  ClassStatus?: number;
  /** The servers send either 1 or true. */
  IsCurrentQuarter?: number | string | boolean;
  [further: string]: Wire;
}

export const isOfCurrentTerm = ({ IsCurrentQuarter }: Partial<Pick<TeachClassInfo, 'IsCurrentQuarter'>>) =>
  Number(IsCurrentQuarter) === 1;

export const courseClassListQuery = operation({
  path: 'course/teachClassList',
  body: (condition: PageSearch) => ({ condition }),
  action: withList('LOADED_TEACH_CLASSS'),
});

export const courseClassListQueryNew = operation({
  path: 'course/teachClassListNew',
  body: (condition: PageSearch) => ({ condition }),
  action: withList('LOADED_TEACH_CLASSS'),
});

export const courseClassSave = operation({
  path: 'course/saveTeachClass',
  writes: true,
  body: (teachClass: TeachClass) => teachClass,
  action: withSent('SAVED_TEACH_CLASS'),
});

export const courseClassDelete = operation({
  path: 'course/deleteTeachClass',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_TEACH_CLASS'),
});

export const courseClassMemberAdd = operation({
  path: 'course/TeachClassMemberInsert',
  writes: true,
  body: (members: object) => members,
});

export const courseClassMemberDelete = operation({
  path: 'course/TeachClassMemberDelete',
  writes: true,
  body: (member: { memberId: string }) => member,
});

/** Whether parents may join the class by its QR code. */
export const ChangeClassScanSwitch = operation({
  path: 'course/ChangeClassScanSwitch',
  writes: true,
  body: (change: { classId: string; isOn: 0 | 1 }) => change,
});

export const myTeachClassByTerm = operation({
  path: 'course/MyTeachClassByTerm',
  body: (term: { quarterId: string }) => term,
});

export const MyLearnClass = operation({ path: 'course/MyLearnClass', body: (search: PageSearch) => search });

/** The classes that the students of a class may move up to. */
export const nextClassList = operation({
  path: 'course/NextTeachClassList',
  body: (classId: string) => ({ classId }),
  action: withNothing('NEXT_TEACH_CLASS_LIST'),
});

export const saveStudentToNextClass = operation({
  path: 'course/SaveToNextTeachClass',
  writes: true,
  body: (oldClassId: string, studentIds: string[], newClassId: string) => ({
    oldClassId,
    studentIds: joinIds(studentIds),
    newClassId,
  }),
  action: withNothing('SAVED_NEXT_TEACH_CLASS'),
});

interface LessonPlace {
  TeachClassID: string;
  TeachClassRoomID: string;
  TeacherID: string;
}

/** New weekly lessons: each slot's first start and end joined by ";", and the slots as shown, in the same order. */
export interface NewLessons extends LessonPlace {
  Periods: string;
  TimeList: string[];
  TimeStrList: string[];
}

/** A change of one scheduled lesson; the times are "yyyy-MM-dd HH:mm". */
interface ChangedLesson extends LessonPlace {
  TeachScheduleID: string;
  BeginTime: string;
  EndTime: string;
  Periods: 1;
}

export const classScheduleListQuery = operation({
  path: 'course/teachClassScheduleList',
  body: (condition: PageSearch) => ({ condition }),
  action: withList('LOADED_TEACH_CLASSS_SCHEDULE'),
});

export const classScheduleSave = operation({
  path: 'course/saveTeachClassSchedule',
  writes: true,
  body: (schedule: NewLessons | ChangedLesson) => schedule,
  action: withSent('SAVED_TEACH_CLASS_SCHEDULE'),
});

export const classScheduleDelete = operation({
  path: 'course/deleteTeachClassSchedule',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_TEACH_CLASS_SCHEDULE'),
});

/** A lesson time slot. */
export interface TimeDuration {
  TimeId: string;
  /** "HH:mm". */
  TimeStart: string;
  TimeEnd: string;
  TimeName?: string;
  /** 1 campus, 2 kindergarten. */
  TimeType: number;
}

export const timeDurationList = operation({
  path: 'course/TimeDurationList',
  action: withNothing('TIME_SCHEDULE_LIST'),
});

export const saveTimeDuration = operation({
  path: 'course/SaveTimeDuration',
  writes: true,
  body: (slot: { timeType: number; timeStart: string; timeEnd: string }) => slot,
  action: withNothing('SAVE_TIME_DURATION'),
});

export const delTimeDuration = operation({
  path: 'course/DelTimeDuration',
  writes: true,
  body: (timeId: string) => ({ timeId }),
  action: withNothing('DEL_TIME_DURATION'),
});
