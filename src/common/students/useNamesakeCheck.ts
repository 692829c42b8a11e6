import { holdScreen, toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { IsNameOrPhoneSame } from '@/core/actions/people';
import { call } from '@/core/operation';
import type { Namesake } from './NamesakeQuestion';

/** The possible results. With "phone" (only the number is known) and "nothing", the student is new. */
const FINDINGS = ['name', 'phone', 'student', 'nothing'] as const;

/**
 * Checks whether the server knows the name and phone number of a new student. After a failure, a toast is shown, and
 * undefined returned.
 */
export function useNamesakeCheck() {
  const latest = useLatest();
  return async (name: string, phone: string) => {
    // Blocks the screen, so that what is saved afterwards is what was checked.
    const reply = await latest(holdScreen(call(IsNameOrPhoneSame(name, phone)), 'Posting'));
    if (!reply) return undefined;
    const same = reply.ok && FINDINGS[Number(reply.data?.ResultFlag) - 1];
    if (same) return { same, students: (reply.data.list?.[0] ?? []) as Namesake[] };
    toastShort(reply.message || '调用失败');
    return undefined;
  };
}
