import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface StudentsRoutes {
  studentIndex: Wire;
  studentDetail: Wire;
  studentArchiveManage: Wire;
  studentArchiveDetail: Wire;
  studentArchiveMoreDetail: Wire;
  student_changes: Wire;
  changes_searchResult: Wire;
  changes_studentViewDetail: Wire;
  changes_ChangeCourse: Wire;
  changeClass: Wire;
  retreatClass: Wire;
  offClass: Wire;
  changeSearchClass: Wire;
  changes_ChangeSchool: Wire;
  student_dropoutschool: Wire;
  dropout_searchResult: Wire;
  dropout_studentViewDetail: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends StudentsRoutes {}
}

export const studentsRoutes = routes<StudentsRoutes>({
  studentIndex: { header: 'none', swipe: false },
  studentDetail: { header: 'standard', swipe: true, title: { key: '详情' } },
  studentArchiveManage: { header: 'none', swipe: false },
  studentArchiveDetail: { header: 'none' },
  studentArchiveMoreDetail: { header: 'standard', swipe: true, title: { key: '详细信息' } },
  student_changes: { header: 'standard', swipe: true, title: { key: '学员异动' } },
  changes_searchResult: { header: 'standard', swipe: true, title: { key: '学员异动' } },
  changes_studentViewDetail: { header: 'standard', swipe: true, title: { key: '学员异动' } },
  changes_ChangeCourse: { header: 'none' },
  changeClass: { header: 'none' },
  retreatClass: { header: 'none' },
  offClass: { header: 'none' },
  changeSearchClass: { header: 'standard', swipe: false, title: { key: '搜索班级' } },
  changes_ChangeSchool: { header: 'none' },
  student_dropoutschool: { header: 'standard', swipe: true, title: { key: '学员退学' } },
  dropout_searchResult: { header: 'standard', swipe: true, title: { key: '学员退学' } },
  dropout_studentViewDetail: { header: 'standard', swipe: true, title: { key: '学员退学' } },
});
