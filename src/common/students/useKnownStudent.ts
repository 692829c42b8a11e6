import { holdScreen, toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { type StudentArchives, StudentArchivesInfo } from '@/core/actions/people';
import { call } from '@/core/operation';
import type { Namesake } from './NamesakeQuestion';

/** A registered student, with what the server has stored of them. */
export interface KnownStudent extends Namesake {
  stored: Pick<StudentArchives, 'student' | 'user'>;
}

/**
 * Loads what is stored of a registered student. After a failure, shows a toast and resolves to undefined: then nothing
 * may be saved.
 */
export function useKnownStudent() {
  const latest = useLatest();
  return async (namesake: Namesake): Promise<KnownStudent | undefined> => {
    const reply = await latest(holdScreen(call(StudentArchivesInfo({ studentID: namesake.userId })), 'Loading'));
    if (!reply) return undefined;
    const stored: StudentArchives | undefined = reply.data?.data;
    if (reply.ok && stored?.student && stored.user) return { ...namesake, stored };
    toastShort(reply.message || '调用失败');
    return undefined;
  };
}
