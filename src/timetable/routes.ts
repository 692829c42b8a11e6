import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface TimetableRoutes {
  studentCommunicationRecord: Wire;
  classPerformanceRecords: Wire;
  classPerformanceDetail: Wire;
  classScheduleCourse: Wire;
  classScheduleManage: Wire;
  ClassTeacherSearchResult: Wire;
  ClassTimeDetailList: Wire;
  ClassTimeDetail: Wire;
  ApplyStudentSearchResult: Wire;
  classScheduleDetail: Wire;
  callName: Wire;
  DemoStudentList: Wire;
  classTimeManag: Wire;
  classScheduleSearch: Wire;
  RollCall: Wire;
  classPerformance: Wire;
  teacherComment: Wire;
  NewStudentCommunication: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends TimetableRoutes {}
}

export const timetableRoutes = routes<TimetableRoutes>({
  studentCommunicationRecord: { header: 'none' },
  classPerformanceRecords: { header: 'none' },
  classPerformanceDetail: { header: 'standard', swipe: true, title: { text: '课堂表现' } },
  classScheduleCourse: { header: 'standard', swipe: false, title: { key: '排课管理' } },
  classScheduleManage: { header: 'standard', swipe: true, title: { key: '排课管理' } },
  ClassTeacherSearchResult: { header: 'standard', swipe: true, title: { key: '排课教师' } },
  ClassTimeDetailList: { header: 'standard', swipe: true, title: { key: '排课管理' } },
  ClassTimeDetail: { header: 'standard', swipe: true, title: { key: '排课详情' } },
  ApplyStudentSearchResult: { header: 'standard', swipe: true, title: { key: '报名学员' } },
  classScheduleDetail: { header: 'standard', swipe: true, title: { key: '排课详情' } },
  callName: { header: 'standard', swipe: true, title: { key: '开始点名' } },
  DemoStudentList: { header: 'borderless', swipe: true, title: { key: '上课学生' } },
  classTimeManag: { header: 'standard', swipe: true, title: { key: '时间段管理' } },
  classScheduleSearch: { header: 'standard', swipe: true, title: { key: '课表查询' } },
  RollCall: { header: 'standard', swipe: false },
  classPerformance: { header: 'none' },
  teacherComment: { header: 'standard', swipe: true, title: { key: '课后点评' } },
  NewStudentCommunication: { header: 'none', swipe: true },
});
