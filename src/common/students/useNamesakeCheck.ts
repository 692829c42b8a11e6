import { holdScreen, toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { IsNameOrPhoneSame } from '@/core/actions/people';
import { call } from '@/core/operation';
import { sameValue } from '@/core/utils/values';
import type { Namesake } from './NamesakeQuestion';

/** The possible results. With "phone" (only the number is known) and "nothing", the student is new. */
const FINDINGS = ['name', 'phone', 'student', 'nothing'] as const;

/**
 * Checks whether the server knows a name and phone number. After a failure, a toast is shown, and undefined returned.
 * For a student who is edited, pass `ownId`: the same student isn't found.
 */
export function useNamesakeCheck() {
  const latest = useLatest();
  return async (name: string, phone: string, ownId?: string) => {
    // Blocks the screen, so that what is saved afterwards is what was checked.
    const reply = await latest(holdScreen(call(IsNameOrPhoneSame(name, phone)), 'Posting'));
    if (!reply) return undefined;
    const same = reply.ok && FINDINGS[Number(reply.data?.ResultFlag) - 1];
    if (same) {
      const found: Namesake[] = reply.data.list?.[0] ?? [];
      const students = found.filter(({ userId }) => !sameValue(userId, ownId));
      return { same: found.length > 0 && students.length === 0 ? 'nothing' : same, students };
    }
    toastShort(reply.message || '调用失败');
    return undefined;
  };
}
