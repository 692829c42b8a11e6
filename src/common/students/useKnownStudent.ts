import { holdScreen, toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import type { Outcome } from '@/core/reply';
import { mayEdit, type WholeStudent } from './loadStudent';
import type { Namesake } from './NamesakeQuestion';

/** A registered student, with what the server has stored of them. */
export interface KnownStudent extends Namesake {
  stored: WholeStudent;
}

export type LoadKnown = (
  studentID: string,
) => Promise<Pick<Outcome, 'ok' | 'message'> & { data: WholeStudent | undefined }>;

/**
 * Loads what is stored of a registered student: by `loadStudent` if all of it will be saved, by `loadArchive` if identity
 * card number and picture aren't sent. After a failure, which a toast tells, or if the user doesn't want to go on without
 * part of it, resolves to undefined: then nothing may be saved.
 */
export function useKnownStudent(load: LoadKnown) {
  const latest = useLatest();
  return async (namesake: Namesake): Promise<KnownStudent | undefined> => {
    const reply = await latest(holdScreen(load(namesake.userId), 'Loading'));
    if (!reply) return undefined;
    if (reply.ok && reply.data) return (await mayEdit(reply.data)) ? { ...namesake, stored: reply.data } : undefined;
    toastShort(reply.message || '调用失败');
    return undefined;
  };
}
