import { holdScreen, toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { loadStudent } from './loadStudent';
import type { Namesake } from './NamesakeQuestion';
import type { StoredStudent } from './studentValues';

/** A registered student, with what the server has stored of them. */
export interface KnownStudent extends Namesake {
  stored: Required<StoredStudent>;
}

/**
 * Loads what is stored of a registered student. After a failure, shows a toast and resolves to undefined: then nothing
 * may be saved.
 */
export function useKnownStudent() {
  const latest = useLatest();
  return async (namesake: Namesake): Promise<KnownStudent | undefined> => {
    const reply = await latest(holdScreen(loadStudent(namesake.userId), 'Loading'));
    if (!reply) return undefined;
    if (reply.ok && reply.data) return { ...namesake, stored: reply.data };
    toastShort(reply.message || '调用失败');
    return undefined;
  };
}
