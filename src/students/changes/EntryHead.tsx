/*
 * Heads a student's page with name, picture, gender and student number, plus the phone number if
 * asked for.
 */
import { PersonHead } from '@/common/people';
import { nameOf } from '@/common/students';
import type { StudentEntry } from './entry';

/** The student whom a change is about. */
export function EntryHead({ entry: { Student = {} }, phone }: { entry: StudentEntry; phone?: boolean }) {
  // The defaults let an entry without Student or user still render.
  const { user = {}, student } = Student;
  return (
    <PersonHead
      name={nameOf(Student)}
      picture={user.icon}
      gender={Number(user.gender ?? 2)}
      label="学号"
      account={student?.StudentNo ?? ''}
      more={phone ? [`联系电话：${user.mobile ?? ''}`] : undefined}
    />
  );
}
