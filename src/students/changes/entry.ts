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
    /** All class hours, and those already used. */
    total: number;
    studyed: number;
    class_info?: StudentApplyClass;
  }[];
}

export type ChangeMode = 'changeClass' | 'retreatClass' | 'offClass' | 'changeSchool';

/**
 * Passed on by the result list: opens the screen of the given mode, and repeats the search if something has `changed`.
 */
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

/** A student with only one class isn't asked which. */
export const onlyClassOf = (entry: StudentEntry) => (entry.CourseList?.length === 1 ? classesOf(entry)[0] : undefined);
