import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';
import type { ApplyClassStudentParams } from './ApplyClassStudent';
import type { ClassMemberAddParams } from './ClassMemberAdd';
import type { CourseClassDetailParams } from './CourseClassDetail';
import type { CourseClassEditParams } from './CourseClassEdit';
import type { CourseMoreStudentParams } from './CourseMoreStudent';
import type { TermSummary } from './MyTeachClass';

export interface ClassesRoutes {
  quarterIndex: Wire;
  quarterDetail: Wire;
  myTeachClass: { quarterId: string };
  myTeachClassList: TermSummary;
  courseClassCourse: undefined;
  myClass: { quarterId?: string } | undefined;
  courseClassDetailOld: Pick<CourseClassDetailParams, 'currentDataModel'>;
  courseClassDetail: CourseClassDetailParams;
  courseClassEdit: CourseClassEditParams;
  classMemberAdd: ClassMemberAddParams;
  courseIndex: Wire;
  CourseDetail: Wire;
  courseAuthIndex: Wire;
  courseAuthDetail: Wire;
  courseTeamIndex: Wire;
  courseTeamDetail: Wire;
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

export const classesRoutes = routes<ClassesRoutes>({
  quarterIndex: { header: 'standard', swipe: true, title: { key: '学期管理' } },
  quarterDetail: { header: 'standard', swipe: true, title: { key: '详情' } },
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
  courseIndex: { header: 'standard', swipe: true, title: { key: '课程管理' } },
  CourseDetail: { header: 'standard', swipe: true, title: { key: 'Detail' } },
  courseAuthIndex: { header: 'standard', swipe: true, title: { key: '课程授权' } },
  courseAuthDetail: { header: 'standard', swipe: true, title: { key: 'Detail' } },
  courseTeamIndex: { header: 'standard', swipe: true, title: { key: '课程组管理' } },
  courseTeamDetail: { header: 'standard', swipe: true, title: { key: '详情' } },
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
