import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface ClassesRoutes {
  quarterIndex: Wire;
  quarterDetail: Wire;
  myTeachClass: Wire;
  myTeachClassList: Wire;
  courseClassCourse: Wire;
  myClass: Wire;
  courseClassDetailOld: Wire;
  courseClassDetail: Wire;
  courseClassEdit: Wire;
  classMemberAdd: Wire;
  courseIndex: Wire;
  CourseDetail: Wire;
  courseAuthIndex: Wire;
  courseAuthDetail: Wire;
  courseTeamIndex: Wire;
  courseTeamDetail: Wire;
  classScheduleCreate: Wire;
  studentJoinUs: Wire;
  studentJoinClass: Wire;
  courseMoreStudent: Wire;
  courseResultSuccess: Wire;
  applyClassStudent: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends ClassesRoutes {}
}

export const classesRoutes = routes<ClassesRoutes>({
  quarterIndex: { header: 'standard', swipe: true, title: { key: '学期管理' } },
  quarterDetail: { header: 'standard', swipe: true, title: { key: '详情' } },
  myTeachClass: { header: 'standard', swipe: true, title: { key: '我的班级' } },
  myTeachClassList: { header: 'standard', swipe: true, title: { key: '我的班级' } },
  courseClassCourse: { header: 'none' },
  myClass: { header: 'none' },
  courseClassDetailOld: { header: 'standard', swipe: true, title: { key: '详情' } },
  courseClassDetail: { header: 'borderless', swipe: true, title: { text: '详情' } },
  courseClassEdit: { header: 'borderless', swipe: true, title: { text: '编辑' } },
  classMemberAdd: { header: 'none' },
  courseIndex: { header: 'standard', swipe: true, title: { key: '课程管理' } },
  CourseDetail: { header: 'standard', swipe: true, title: { key: 'Detail' } },
  courseAuthIndex: { header: 'standard', swipe: true, title: { key: '课程授权' } },
  courseAuthDetail: { header: 'standard', swipe: true, title: { key: 'Detail' } },
  courseTeamIndex: { header: 'standard', swipe: true, title: { key: '课程组管理' } },
  courseTeamDetail: { header: 'standard', swipe: true, title: { key: '详情' } },
  classScheduleCreate: { header: 'standard', swipe: true, title: '' },
  studentJoinUs: { header: 'none' },
  studentJoinClass: { header: 'none' },
  courseMoreStudent: { header: 'borderless', swipe: true, title: '' },
  courseResultSuccess: { header: 'borderless', swipe: true, title: '' },
  applyClassStudent: { header: 'borderless', swipe: true },
});
