/*
 * Builds the student table from the user accounts and shapes a student for the list. Accounts with
 * user_type 1 each yield one row under the same id, so a student's name, phone and campus can be
 * read back from `users`. The rows store dictionary codes, which `studentItem` turns into titles
 * for display.
 */
import type { Wire } from '@/core/types';
import { table } from '../kit';
import { codeOf, titleOf } from './dictionaries';
import { organisations } from './organisations';
import { type User, users } from './people';
import { schools } from './schools';

/** What a member school knows about a student, in addition to the account in `users` with the same id. */
export interface Student {
  StudentID: string;
  StudentNo: string;
  CardNum: string;
  /** The regular school of the child. */
  SchoolName: string;
  /** Values of the dictionaries "Grade" and "Kinship". */
  Grade: string;
  Kinship: string;
  ContactPerson: string;
  ContactTelephone: string;
  EmergencyTelephone: string;
  ContactAddress: string;
  Remark: string;
  organization_id: string;
}

const DAY_SCHOOLS = ['学军小学', '文三街小学', '求是教育集团（浙大附小）', '行知第二小学'];
const GRADES = ['幼儿园大班', '一年级', '二年级', '三年级', '四年级', '五年级', '六年级'];

/**
 * The filter runs before the mapping, so `index` counts students only and gives consecutive
 * numbers: the first is CY20260001, the second CY20260002. Kinship and ContactPerson must test the
 * same `index % 3`, or a mother would be addressed as 先生.
 */
export const students = table<Student>('StudentID', () =>
  users.rows
    .filter((user) => user.user_type === 1)
    .map((user, index) => ({
      StudentID: user.uid,
      StudentNo: `CY${String(20260001 + index)}`,
      CardNum: `330106${user.birthday.replaceAll('-', '')}${1000 + index}`,
      SchoolName: DAY_SCHOOLS[index % DAY_SCHOOLS.length],
      Grade: codeOf('Grade', GRADES[index % 7]),
      Kinship: codeOf('Kinship', index % 3 ? '母亲' : '父亲'),
      ContactPerson: `${user.realname.slice(0, 1)}${index % 3 ? '女士' : '先生'}`,
      ContactTelephone: user.phone_full,
      EmergencyTelephone: '',
      ContactAddress: schools.get(user.campusID)?.SchoolAddress.slice(0, 20) ?? '',
      Remark: '',
      organization_id: user.organization_id,
    })),
);

/**
 * The cast holds only because each StudentID is taken from an account's uid.
 */
export const accountOf = ({ StudentID }: Pick<Student, 'StudentID'>) => users.get(StudentID) as User;

/** A row of the student list. */
export function studentItem(student: Student): Wire {
  // `student.Grade` in the result stays a code, while the outer `Grade` is its title.
  const user = accountOf(student);
  return {
    student,
    user: {
      uid: user.uid,
      id: user.uid,
      realname: user.realname,
      realName: user.realname,
      name: user.realname,
      gender: user.gender,
      birthday: user.birthday,
      icon: user.icon,
      biz_icon: user.icon,
      mobile: user.phone_full,
    },
    Grade: titleOf('Grade', student.Grade),
    schoolName: schools.get(user.campusID)?.SchoolName ?? '',
  };
}

students.refersTo({ StudentID: users, organization_id: organisations });
