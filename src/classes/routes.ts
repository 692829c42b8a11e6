import { routes } from '@/common/navigation/types';
import type { RecordParams } from '@/common/record/RecordDetail';
import type { ApplyClassStudentParams } from './ApplyClassStudent';
import type { ClassMemberAddParams } from './ClassMemberAdd';
import type { CourseClassDetailParams } from './CourseClassDetail';
import type { CourseClassEditParams } from './CourseClassEdit';
import type { CourseMoreStudentParams } from './CourseMoreStudent';
import type { TermSummary } from './MyTeachClass';
import type { CourseAuthRow } from './records/courseAuth';
import type { CourseRow } from './records/courses';
import type { CourseTeamRow } from './records/courseTeams';
import type { QuarterRow } from './records/terms';

export interface ClassesRoutes {
  quarterIndex: undefined;
  quarterDetail: RecordParams<QuarterRow>;
  myTeachClass: { quarterId: string };
  myTeachClassList: TermSummary;
  courseClassCourse: undefined;
  myClass: { quarterId?: string } | undefined;
  courseClassDetailOld: Pick<CourseClassDetailParams, 'currentDataModel'>;
  courseClassDetail: CourseClassDetailParams;
  courseClassEdit: CourseClassEditParams;
  classMemberAdd: ClassMemberAddParams;
  courseIndex: undefined;
  CourseDetail: RecordParams<CourseRow>;
  courseAuthIndex: undefined;
  courseAuthDetail: RecordParams<CourseAuthRow>;
  courseTeamIndex: undefined;
  courseTeamDetail: RecordParams<CourseTeamRow>;
  classScheduleCreate: undefined;
  studentJoinUs: { schoolID: string };
  studentJoinClass: { qr_code?: string; qr_leteral: string };
  courseMoreStudent: CourseMoreStudentParams;
  courseResultSuccess: undefined;
  applyClassStudent: ApplyClassStudentParams;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends ClassesRoutes {}
}

const screens = () => import('./screens');
const terms = () => import('./records/terms');
const courses = () => import('./records/courses');
const courseTeams = () => import('./records/courseTeams');
const courseAuth = () => import('./records/courseAuth');

export const classesRoutes = routes<ClassesRoutes>({
  quarterIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '学期管理' },
    screen: () => terms().then((m) => m.QuarterIndex),
  },
  quarterDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => terms().then((m) => m.QuarterDetail),
  },
  myTeachClass: {
    header: 'standard',
    swipe: true,
    title: { key: '我的班级' },
    screen: () => screens().then((s) => s.MyTeachClass),
  },
  myTeachClassList: {
    header: 'standard',
    swipe: true,
    title: { key: '我的班级' },
    screen: () => screens().then((s) => s.MyTeachClassList),
  },
  courseClassCourse: { header: 'none', screen: () => screens().then((s) => s.CourseClassCourse) },
  myClass: { header: 'none', screen: () => screens().then((s) => s.MyClass) },
  courseClassDetailOld: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => screens().then((s) => s.CourseClassDetailOld),
  },
  courseClassDetail: {
    header: 'borderless',
    swipe: true,
    title: { text: '详情' },
    screen: () => screens().then((s) => s.CourseClassDetail),
  },
  courseClassEdit: {
    header: 'borderless',
    swipe: true,
    title: { text: '编辑' },
    screen: () => screens().then((s) => s.CourseClassEdit),
  },
  classMemberAdd: { header: 'none', screen: () => screens().then((s) => s.ClassMemberAdd) },
  courseIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '课程管理' },
    screen: () => courses().then((m) => m.CourseIndex),
  },
  CourseDetail: {
    header: 'standard',
    swipe: true,
    title: { key: 'Detail' },
    screen: () => courses().then((m) => m.CourseDetail),
  },
  courseAuthIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '课程授权' },
    screen: () => courseAuth().then((m) => m.CourseAuthIndex),
  },
  courseAuthDetail: {
    header: 'standard',
    swipe: true,
    title: { key: 'Detail' },
    screen: () => courseAuth().then((m) => m.CourseAuthDetail),
  },
  courseTeamIndex: {
    header: 'standard',
    swipe: true,
    title: { key: '课程组管理' },
    screen: () => courseTeams().then((m) => m.CourseTeamIndex),
  },
  courseTeamDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '详情' },
    screen: () => courseTeams().then((m) => m.CourseTeamDetail),
  },
  classScheduleCreate: {
    header: 'standard',
    swipe: true,
    title: '',
    screen: () => screens().then((s) => s.ClassScheduleCreate),
  },
  studentJoinUs: { header: 'none', screen: () => screens().then((s) => s.StudentJoinUs) },
  studentJoinClass: { header: 'none', screen: () => screens().then((s) => s.StudentJoinClass) },
  courseMoreStudent: {
    header: 'borderless',
    swipe: true,
    title: '',
    screen: () => screens().then((s) => s.CourseMoreStudent),
  },
  courseResultSuccess: {
    header: 'borderless',
    swipe: true,
    title: '',
    screen: () => screens().then((s) => s.CourseResultSuccess),
  },
  applyClassStudent: { header: 'borderless', swipe: true, screen: () => screens().then((s) => s.ApplyClassStudent) },
});
