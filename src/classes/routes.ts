import { routes, screensOf } from '@/common/navigation/types';
import type { RecordParams } from '@/common/record/RecordDetail';
import type { Course } from '@/core/store/course';
import type { ApplyClassStudentParams } from './ApplyClassStudent';
import type { ClassMemberAddParams } from './ClassMemberAdd';
import type { CourseClassDetailParams } from './CourseClassDetail';
import type { CourseClassEditParams } from './CourseClassEdit';
import type { CourseMoreStudentParams } from './CourseMoreStudent';
import type { TermSummary } from './MyTeachClass';
import type { CourseAuthRow } from './records/courseAuth';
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
  CourseDetail: RecordParams<Course>;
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

const of = screensOf(() => import('./screens'));

export const classesRoutes = routes<ClassesRoutes>({
  quarterIndex: { header: 'standard', swipe: true, title: { key: '学期管理' }, screen: of('QuarterIndex') },
  quarterDetail: { header: 'standard', swipe: true, title: { key: '详情' }, screen: of('QuarterDetail') },
  myTeachClass: { header: 'standard', swipe: true, title: { key: '我的班级' }, screen: of('MyTeachClass') },
  myTeachClassList: { header: 'standard', swipe: true, title: { key: '我的班级' }, screen: of('MyTeachClassList') },
  courseClassCourse: { header: 'none', screen: of('CourseClassCourse') },
  myClass: { header: 'none', screen: of('MyClass') },
  courseClassDetailOld: { header: 'standard', swipe: true, title: { key: '详情' }, screen: of('CourseClassDetailOld') },
  courseClassDetail: { header: 'borderless', swipe: true, title: { text: '详情' }, screen: of('CourseClassDetail') },
  courseClassEdit: { header: 'borderless', swipe: true, title: { text: '编辑' }, screen: of('CourseClassEdit') },
  classMemberAdd: { header: 'none', screen: of('ClassMemberAdd') },
  courseIndex: { header: 'standard', swipe: true, title: { key: '课程管理' }, screen: of('CourseIndex') },
  CourseDetail: { header: 'standard', swipe: true, title: { key: 'Detail' }, screen: of('CourseDetail') },
  courseAuthIndex: { header: 'standard', swipe: true, title: { key: '课程授权' }, screen: of('CourseAuthIndex') },
  courseAuthDetail: { header: 'standard', swipe: true, title: { key: 'Detail' }, screen: of('CourseAuthDetail') },
  courseTeamIndex: { header: 'standard', swipe: true, title: { key: '课程组管理' }, screen: of('CourseTeamIndex') },
  courseTeamDetail: { header: 'standard', swipe: true, title: { key: '详情' }, screen: of('CourseTeamDetail') },
  classScheduleCreate: { header: 'standard', swipe: true, title: '', screen: of('ClassScheduleCreate') },
  studentJoinUs: { header: 'none', screen: of('StudentJoinUs') },
  studentJoinClass: { header: 'none', screen: of('StudentJoinClass') },
  courseMoreStudent: { header: 'borderless', swipe: true, title: '', screen: of('CourseMoreStudent') },
  courseResultSuccess: { header: 'borderless', swipe: true, title: '', screen: of('CourseResultSuccess') },
  applyClassStudent: { header: 'borderless', swipe: true, screen: of('ApplyClassStudent') },
});
