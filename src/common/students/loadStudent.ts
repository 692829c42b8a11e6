import { type StudentArchives, StudentArchivesInfo, studentListQuery } from '@/core/actions/people';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { sameValue } from '@/core/utils/values';
import type { StoredStudent } from './studentValues';

/** Loads what the school shows of a student: main data, classes, payments, attendance. */
export async function loadArchive(studentID: string): Promise<Outcome<StudentArchives>> {
  const reply = await call(StudentArchivesInfo({ studentID }));
  const archive: StudentArchives | undefined = reply.data?.data;
  return { ...reply, ok: reply.ok && !!archive?.student && !!archive.user, data: archive };
}

/**
 * Loads all that is stored of a student, for a form that saves the whole record. The archive lacks the identity-card
 * number, the path of the picture and the id of the account: these come from the list of students.
 */
export async function loadStudent(studentID: string): Promise<Outcome<Required<StoredStudent>>> {
  const archive = await loadArchive(studentID);
  if (!archive.ok || !archive.data) return { ...archive, ok: false, data: undefined };
  const { student, user } = archive.data;
  const namesakes = { pageIndex: 1, pageSize: 999, StudentNo: student.StudentNo, RealName: user.realName ?? user.name };
  const list = await call(studentListQuery(namesakes));
  const row: StoredStudent | undefined = list.rows.find((each) => sameValue(each.student?.StudentID, studentID));
  if (!row) return { ...list, ok: false, message: list.message || '该学员的资料不完整，请稍后再试', data: undefined };
  return { ...archive, data: { student: { ...row.student, ...student }, user: { ...row.user, ...user } } };
}
