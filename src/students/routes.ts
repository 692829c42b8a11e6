import type { PickerOption } from '@/common/form';
import { routes } from '@/common/navigation/types';
import type { StoredStudent } from '@/common/students';
import type { Wire } from '@/core/types';

type Changed = (report: { is_changed: true }) => void;
type Entries = readonly PickerOption[];

export interface StudentsRoutes {
  /** With `isFromPayIndexBySearch` the student who is tapped goes to the payment form. */
  studentIndex: { isFromPayIndexBySearch?: boolean | 1; viewCallback?: Changed } | undefined;
  studentDetail: { currentDataModel: StoredStudent; Grade?: Entries; viewCallback?: Changed; isNotToEdit?: boolean };
  studentArchiveManage: undefined;
  studentArchiveDetail: {
    /** What the opener knows of the student; it shows until the archive has come. */
    currentDataModel: { StudentID?: string; RealName?: string };
    Grade?: Entries;
    viewCallback?: Changed;
    /** From a class: the membership that can be ended there. */
    memberId?: string;
    onMemberCallback?: (report: { is_del: true; memberId: string }) => void;
    classInfo?: { ClassStatus?: number | string; IsCurrentQuarter?: number | string };
  };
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
