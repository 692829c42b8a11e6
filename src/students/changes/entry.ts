import type { StoredStudent } from '@/common/students';
import type { StudentApplyClass } from '@/core/actions/userApi';

export interface StudentSearch {
  studentno: string;
  realname: string;
  mobilePhone: string;
}

/** A student as the searches for changes and drop-outs find them. */
export interface StudentEntry {
  Student?: StoredStudent & { schoolName?: string };
  /** The classes that the student is in. */
  CourseList?: {
    courseName: string;
    teachClassID: string;
    teachClassName: string;
    /** Class hours in all, and those used up. */
    total: number;
    studyed: number;
    class_info?: StudentApplyClass;
  }[];
}

export type ChangeMode = 'changeClass' | 'retreatClass' | 'offClass' | 'changeSchool';

/** The result list's: it opens the screen of that mode, and searches again when something has `changed`. */
export type ChangeCallback = (mode: ChangeMode | 'Manage', record: StudentEntry, changed: boolean) => void;

export type ClassChoice = { label: string; value: string };

export const idOf = ({ Student }: StudentEntry) => Student?.student?.StudentID ?? '';

export const campusOf = ({ Student }: StudentEntry) => ({
  value: Student?.student?.SchoolID ?? '',
  label: Student?.schoolName ?? '',
});

export const coursesOf = ({ CourseList = [] }: StudentEntry) => CourseList.map((each) => each.courseName).join(',');

export const classesOf = ({ CourseList = [] }: StudentEntry): ClassChoice[] =>
  CourseList.map(({ teachClassName, teachClassID }) => ({ label: teachClassName, value: teachClassID }));

/** A student who is in one class needn't be asked which. */
export const onlyClassOf = (entry: StudentEntry) => (entry.CourseList?.length === 1 ? classesOf(entry)[0] : undefined);
