import { type PickerOption, useDictionaries } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import { type StudentArchives, StudentArchivesInfo } from '@/core/actions/people';
import { call } from '@/core/operation';
import { getDictionaryTitle } from '@/core/utils/codes';

/** The entries that the opener handed over, or those of the store when it had none yet. */
export function useEntries(group: 'Grade' | 'Kinship', given?: readonly PickerOption[]) {
  const stored = useDictionaries(group)[group];
  return given?.length ? given : stored;
}

/** A code's title, the code itself when the dictionary lacks it, and nothing for no code. */
export function titleIn(entries: readonly PickerOption[], code?: string) {
  const title = getDictionaryTitle(entries, code);
  return title === '0' ? '' : title;
}

async function fnLoadStudentInfo(studentID: string) {
  const reply = await call(StudentArchivesInfo({ studentID }), 'err');
  const archive: StudentArchives | undefined = reply.data?.data;
  if (!reply.ok || !archive) return { ...reply, ok: false, message: `条件查询出错:${reply.message || 'err'}` };
  // The archive doesn't name the account whose password can be reset: it has the student's id.
  return { ...reply, data: { ...archive, user: { uid: studentID, ...archive.user } } };
}

/** All that the server holds of a student. Without an id nothing is asked for. */
export function useArchive(studentID?: string) {
  const { reply, ...state } = useLoaded((id?: string) => (id ? fnLoadStudentInfo(id) : undefined), studentID);
  return { ...state, archive: reply?.data as StudentArchives | undefined };
}
