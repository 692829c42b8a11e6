import { type PickerOption, useDictionaries } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import { type StudentArchives, StudentArchivesInfo } from '@/core/actions/people';
import { call } from '@/core/operation';
import { getDictionaryTitle } from '@/core/utils/codes';

/** The options that the previous screen passed, or those of the store if it had none. */
export function useEntries(group: 'Grade' | 'Kinship', given?: readonly PickerOption[]) {
  const stored = useDictionaries(group)[group];
  return given?.length ? given : stored;
}

/** A code's title. If the dictionary doesn't have it, the code itself; without a code an empty text. */
export function titleIn(entries: readonly PickerOption[], code?: string) {
  const title = getDictionaryTitle(entries, code);
  return title === '0' ? '' : title;
}

async function fnLoadStudentInfo(studentID: string) {
  const reply = await call(StudentArchivesInfo({ studentID }), 'err');
  const archive: StudentArchives | undefined = reply.data?.data;
  if (!reply.ok || !archive) return { ...reply, ok: false, message: `条件查询出错:${reply.message || 'err'}` };
  // The archive doesn't contain the id of the account whose password can be reset: it is the same as the student's id.
  return { ...reply, data: { ...archive, user: { uid: studentID, ...archive.user } } };
}

/** Loads all data of a student; without an id nothing is requested. */
export function useArchive(studentID?: string) {
  const { reply, ...state } = useLoaded((id?: string) => (id ? fnLoadStudentInfo(id) : undefined), studentID);
  return { ...state, archive: reply?.data as StudentArchives | undefined };
}
