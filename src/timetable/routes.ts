import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface TimetableRoutes {
  studentCommunicationRecord: Wire;
  classPerformanceRecords: Wire;
  classPerformanceDetail: Wire;
  classScheduleCourse: Wire;
  classScheduleManage: Wire;
  ClassTeacherSearchResult: { TeacherID: string; teacherName: string };
  ClassTimeDetailList: Wire;
  ClassTimeDetail: Wire;
  ApplyStudentSearchResult: { StudentName: string };
  classScheduleDetail: Wire;
  callName: Wire;
  DemoStudentList: { stu_list: { status?: number; thumb?: string; student_info?: { realname?: string } }[] };
  classTimeManag: Wire;
  classScheduleSearch: Wire;
  RollCall: Wire;
  classPerformance: Wire;
  teacherComment: Wire;
  NewStudentCommunication: {
    mode: 'new' | 'view';
    /** The record belongs to the student of `data`, who can't be changed. */
    isFromStudent?: boolean;
    /** With true after a save or a delete. */
    callback?: (changed?: boolean) => void;
    /** The listed record or, for a new one, `ContactPerson`; in both `StudentID` is `{ value, label }`. */
    data: Wire;
  };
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
