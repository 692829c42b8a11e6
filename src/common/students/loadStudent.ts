import { isSure } from '@/common/dialog';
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

export type WholeStudent = StoredStudent & Required<Pick<StoredStudent, 'student' | 'user'>>;

/**
 * Loads all that is stored of a student, for a form that saves the whole record. The archive lacks the identity-card
 * number, the path of the picture and the id of the account: these come from the list of students. Ask `mayEdit` before
 * a form is filled with the result.
 */
export async function loadStudent(studentID: string): Promise<Outcome<WholeStudent>> {
  const archive = await loadArchive(studentID);
  if (!archive.ok || !archive.data) return { ...archive, ok: false, data: undefined };
  const { student, user } = archive.data;
  const namesakes = { pageIndex: 1, pageSize: 999, StudentNo: student.StudentNo, RealName: user.realName ?? user.name };
  const list = await call(studentListQuery(namesakes));
  const row: StoredStudent | undefined = list.rows.find((each) => sameValue(each.student?.StudentID, studentID));
  // An empty list can come as null, which the request client removes.
  const hasAnswered = Array.isArray(list.data?.data_list) || sameValue(list.data?.data_list_total, 0);
  if (!row && !(list.ok && hasAnswered))
    return { ...list, ok: false, message: list.message || '未能取得该学员的完整资料，请稍后再试', data: undefined };
  return {
    ...archive,
    data: { student: { ...row?.student, ...student }, user: { ...row?.user, ...user }, isPartial: !row },
  };
}

/** Asks before a student of whom not everything could be loaded is edited: a save sends the whole record. */
export const mayEdit = async ({ isPartial }: StoredStudent) =>
  !isPartial ||
  isSure({
    title: '未能取得该学员的完整资料',
    message: '缺少身份证号和头像，保存后这两项可能被清空。仍要继续吗？',
    buttons: ['取消', '继续'],
  });
