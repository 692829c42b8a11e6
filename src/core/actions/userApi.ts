import { operation } from '../operation';
import type { PageSearch, PickEntry } from '../store/lists';
import type { ListData } from '../types';
import type { TeachClassInfo } from './teachClass';

interface ApplicationSearch {
  /** -1 for all. */
  PayStatus: number;
  TeachClassID: string;
  PageIndex: number;
  PageSize: number;
}

/** Students' applications to classes. */
export const apply_StudentApplyList = operation({
  path: 'User/StudentApplyList',
  body: (search: ApplicationSearch) => search,
});

/** A class as the lists for signing up and for changing class give it. */
export interface StudentApplyClass extends TeachClassInfo {
  maxStudents?: number;
  /** The lesson times as text. */
  time_desc?: string;
  is_contain_schedule?: boolean;
  schedule_finish_num?: number;
  schedule_num?: number;
}

export interface Place {
  /** `Type` 1 is a campus, 2 a kindergarten. */
  school?: { SchoolID: string; SchoolName: string; Type: number };
  school_course_list?: { CourseSpecialty: string }[];
}

interface ApplyClassPage extends ListData<StudentApplyClass> {
  all_school_list?: Place[];
  all_teacher_list?: { Data?: { data?: ListData<PickEntry> } };
}

export const apply_StudentApplyClassList = operation<[search: PageSearch], ApplyClassPage>({
  path: 'User/StudentApplyClassList',
  body: (search) => search,
});

/** Applies for one student to several classes: their ids joined with ",". */
export const apply_AddStudentApply = operation({
  path: 'User/AddStudentApply',
  writes: true,
  body: (application: { studentID: string; classIDStrs: string; payStatus: number }) => application,
});

/** Applies for several students, their ids joined with ",", to one class. */
export const apply_AddStudentApplyByClass = operation({
  path: 'User/AddStudentApplyByClass',
  writes: true,
  body: (application: { studentIDs: string; classID: string; payStatus: 1 }) => application,
});

/** The member ids are joined with ",". */
export const apply_DeleteTeachClassMemberList = operation({
  path: 'User/DeleteTeachClassMemberList',
  writes: true,
  body: (members: { teachClassMemberIDs: string }) => members,
});

/** All students, or those of a class whose name fits. */
export const apply_GetStudentList = operation<[search?: { classID: string; realname: string }]>({
  path: 'User/GetStudentList',
  body: (search) => search,
});

export const apply_GetTeachClassList = operation({ path: 'User/GetTeachClassList', body: () => ({}) });

export const memo_DeleteMemo = operation({
  path: 'User/DeleteMemo',
  writes: true,
  body: (memo: { memoID: string }) => memo,
});
