import type { PickerOption } from '@/common/form';
import type { FollowedRows } from '@/common/list';
import { routes, screensOf } from '@/common/navigation/types';
import type { StoredStudent } from '@/common/students';
import type { StudentApplyClass } from '@/core/actions/userApi';
import type { ChangeCallback, ClassChoice, StudentEntry, StudentSearch } from './changes/entry';

type Changed = (report: { is_changed: true }) => void;
type Entries = readonly PickerOption[];

interface StudentView {
  currentDataModel: StudentEntry;
  viewCallback?: ChangeCallback;
  /** The search results that the student is one of. */
  list?: FollowedRows<StudentEntry>;
}

export interface ChangeParams {
  studentDetail: StudentEntry;
  viewCallback?: ChangeCallback;
}

export interface StudentsRoutes {
  /** With `isFromPayIndexBySearch` a press on a student opens the payment form. */
  studentIndex: { isFromPayIndexBySearch?: boolean | 1; viewCallback?: Changed } | undefined;
  studentDetail: { currentDataModel: StoredStudent; Grade?: Entries; viewCallback?: Changed; isNotToEdit?: boolean };
  studentArchiveManage: undefined;
  studentArchiveDetail: {
    /** What the previous screen knows about the student; shown until the archive is loaded. */
    currentDataModel: { StudentID?: string; RealName?: string };
    Grade?: Entries;
    viewCallback?: Changed;
    /** When opened from a class: the id of the membership that can be ended there. */
    memberId?: string;
    onMemberCallback?: (report: { is_del: true; memberId: string }) => void;
    /** Called when the response to the removal was lost: the student may have been removed. */
    unsure?: () => void;
    classInfo?: { ClassStatus?: number | string; IsCurrentQuarter?: number | string | boolean };
  };
  studentArchiveMoreDetail: {
    currentDataModel: StoredStudent & { Student?: StoredStudent['student'] & Pick<StoredStudent, 'user'> };
    Grade?: Entries;
    Kinship?: Entries;
    /** Called when the student was saved. */
    onInfo?: () => void;
    /** Called when the student got a new password. */
    viewCallback?: Changed;
  };
  student_changes: undefined;
  changes_searchResult: StudentSearch & { Grade?: Entries };
  changes_studentViewDetail: StudentView;
  changes_ChangeCourse: undefined;
  changeClass: ChangeParams;
  retreatClass: ChangeParams;
  offClass: ChangeParams;
  changeSearchClass: {
    /** True: choose from the classes that the server offers for `studentId`; false: from `data_list`. */
    isShowSearch: boolean;
    studentId?: string;
    data_list?: StudentApplyClass[];
    callback: (choice: ClassChoice) => void;
  };
  changes_ChangeSchool: ChangeParams;
  student_dropoutschool: undefined;
  dropout_searchResult: StudentSearch;
  dropout_studentViewDetail: StudentView;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends StudentsRoutes {}
}

const of = screensOf(() => import('./screens'));
const titled = (key: string) => ({ header: 'standard', swipe: true, title: { key } }) as const;

export const studentsRoutes = routes<StudentsRoutes>({
  studentIndex: { header: 'none', swipe: false, screen: of('StudentIndex') },
  studentDetail: { ...titled('详情'), screen: of('StudentDetail') },
  studentArchiveManage: { header: 'none', swipe: false, screen: of('StudentArchiveManage') },
  studentArchiveDetail: { header: 'none', screen: of('StudentArchiveDetail') },
  studentArchiveMoreDetail: { ...titled('详细信息'), screen: of('StudentArchiveMoreDetail') },
  student_changes: { ...titled('学员异动'), screen: of('StudentChanges') },
  changes_searchResult: { ...titled('学员异动'), screen: of('ChangesSearchResult') },
  changes_studentViewDetail: { ...titled('学员异动'), screen: of('ChangesStudentView') },
  changes_ChangeCourse: { header: 'none' },
  changeClass: { header: 'none', screen: of('ChangeClass') },
  retreatClass: { header: 'none', screen: of('RetreatClass') },
  offClass: { header: 'none', screen: of('OffClass') },
  changeSearchClass: { ...titled('搜索班级'), swipe: false, screen: of('ChangeSearchClass') },
  changes_ChangeSchool: { header: 'none', screen: of('ChangeSchool') },
  student_dropoutschool: { ...titled('学员退学'), screen: of('StudentDropout') },
  dropout_searchResult: { ...titled('学员退学'), screen: of('DropoutSearchResult') },
  dropout_studentViewDetail: { ...titled('学员退学'), screen: of('DropoutStudentView') },
});
