import { PersonHead } from '@/common/people';
import { nameOf } from '@/common/students';
import { QKI18n } from '@/core/text';
import type { StudentEntry } from './entry';

/** Whom a change is about. */
export function EntryHead({ entry: { Student = {} }, phone }: { entry: StudentEntry; phone?: boolean }) {
  const { user = {}, student } = Student;
  return (
    <PersonHead
      name={nameOf(Student)}
      picture={user.icon}
      gender={Number(user.gender ?? 2)}
      label="学号"
      account={student?.StudentNo ?? ''}
      more={phone ? [`${QKI18n.get('联系电话')}：${user.mobile ?? ''}`] : undefined}
    />
  );
}
