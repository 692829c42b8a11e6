/*
 * Describes the timetable's routes twice: as a type with the parameters that each one takes, and
 * as a table with the headers, titles and screens that they are shown with. The type is merged
 * into the app's route map and also parameterizes the `routes` call, so one declaration governs
 * both the navigation calls and the table. Several parameters carry callbacks or the list that a
 * row came from, which lets an opened screen report a change to the screen below it.
 */
import type { FollowedRows } from '@/common/list';
import { routes, screensOf } from '@/common/navigation/types';
import type { LevelChoice } from '@/common/school';
import type { CourseLevel } from '@/core/store/course';
import type { Wire } from '@/core/types';
import type { TeacherScheduleLesson } from './lesson/lesson';
import type { ScheduleOptions, ScheduleRow } from './schedule/scheduleRows';

/** A lesson of the teacher's timetable. The timetable reloads when `viewCallback` is called. */
interface OfLesson {
  TeachClassInfo: TeacherScheduleLesson;
  /**
   * The key is `is_change` here but `is_changed` in `classScheduleDetail`, so the two callbacks
   * can't be exchanged. The type admits only `true`: a screen that changed nothing has nothing to
   * report.
   */
  viewCallback?: (report: { is_change: true }) => void;
}

export interface TimetableRoutes {
  studentCommunicationRecord: undefined;
  classPerformanceRecords: undefined;
  classPerformanceDetail: { TeachClassInfo: TeacherScheduleLesson };
  classScheduleCourse: undefined;
  classScheduleManage: LevelChoice;
  ClassTeacherSearchResult: { TeacherID: string; teacherName: string };
  ClassTimeDetailList: { recordItem: ScheduleRow; activeTag: number };
  ClassTimeDetail: { dataModel: ScheduleRow };
  ApplyStudentSearchResult: { StudentName: string };
  /**
   * The option lists lie flat beside the other parameters. `ClassScheduleDetail` takes the named
   * ones out and passes the rest on to its edit form, so a parameter added here has to be named
   * there as well, or it ends up among the options.
   */
  classScheduleDetail: ScheduleOptions & {
    currentDataModel: ScheduleRow;
    /** The list that the lesson is a row of. */
    list?: FollowedRows<ScheduleRow>;
    course_level: CourseLevel;
    viewCallback?: (report: { is_changed: true }) => void;
  };
  callName: undefined;
  DemoStudentList: { stu_list: { status?: number; thumb?: string; student_info?: { realname?: string } }[] };
  classTimeManag: undefined;
  classScheduleSearch: undefined;
  RollCall: OfLesson;
  classPerformance: OfLesson;
  teacherComment: OfLesson;
  NewStudentCommunication: {
    mode: 'new' | 'view';
    /** The record belongs to the student in `data`; the user can't choose another. */
    isFromStudent?: boolean;
    /** Called with true after a save or a delete. */
    callback?: (changed?: boolean) => void;
    /** The listed record or, for a new one, `ContactPerson`; in both `StudentID` is `{ value, label }`. */
    data: Wire;
    /** The list that the record is a row of. */
    list?: FollowedRows<Wire>;
  };
}

/**
 * Interface merging, which exists for the type checker alone. A route name that another area
 * declares with different parameters becomes a compile error instead of a surprise at run time.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends TimetableRoutes {}
}

/**
 * The import stands inside a function, so building the table doesn't by itself load the screens'
 * code. A static import would tie every timetable screen to the loading of this table.
 */
const of = screensOf(() => import('./screens'));

/**
 * The keys are the names that `navigate` takes, and the strings given to `of` name the screens.
 * The two may differ, as in `classTimeManag` and `ClassTimeManage`, so renaming one doesn't rename
 * the other.
 */
export const timetableRoutes = routes<TimetableRoutes>({
  studentCommunicationRecord: { header: 'none', screen: of('StudentCommunicationRecord') },
  classPerformanceRecords: { header: 'none', screen: of('ClassPerformanceRecords') },
  classPerformanceDetail: {
    header: 'standard',
    swipe: true,
    title: { text: '课堂表现' },
    screen: of('ClassPerformanceDetail'),
  },
  classScheduleCourse: {
    header: 'standard',
    swipe: false,
    title: { key: '排课管理' },
    screen: of('ClassScheduleCourse'),
  },
  classScheduleManage: {
    header: 'standard',
    swipe: true,
    title: { key: '排课管理' },
    screen: of('ClassScheduleManage'),
  },
  ClassTeacherSearchResult: {
    header: 'standard',
    swipe: true,
    title: { key: '排课教师' },
    screen: of('ClassTeacherSearchResult'),
  },
  ClassTimeDetailList: {
    header: 'standard',
    swipe: true,
    title: { key: '排课管理' },
    screen: of('ClassTimeDetailList'),
  },
  ClassTimeDetail: { header: 'standard', swipe: true, title: { key: '排课详情' }, screen: of('ClassTimeDetail') },
  ApplyStudentSearchResult: {
    header: 'standard',
    swipe: true,
    title: { key: '报名学员' },
    screen: of('ApplyStudentSearchResult'),
  },
  classScheduleDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '排课详情' },
    screen: of('ClassScheduleDetail'),
  },
  callName: { header: 'standard', swipe: true, title: { key: '开始点名' } },
  DemoStudentList: { header: 'borderless', swipe: true, title: { key: '上课学生' }, screen: of('DemoStudentList') },
  classTimeManag: { header: 'standard', swipe: true, title: { key: '时间段管理' }, screen: of('ClassTimeManage') },
  classScheduleSearch: {
    header: 'standard',
    swipe: true,
    title: { key: '课表查询' },
    screen: of('ClassScheduleSearch'),
  },
  RollCall: { header: 'standard', swipe: false, screen: of('RollCall') },
  classPerformance: { header: 'none', screen: of('ClassPerformance') },
  teacherComment: { header: 'standard', swipe: true, title: { key: '课后点评' }, screen: of('TeacherComment') },
  NewStudentCommunication: { header: 'none', swipe: true, screen: of('NewStudentCommunication') },
});
