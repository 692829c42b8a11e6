import { holdScreen, toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { IsNameOrPhoneSame } from '@/core/actions/people';
import { call } from '@/core/operation';
import type { Namesake } from './NamesakeQuestion';

/** With "phone" (only the number is known) and "nothing" the student is new. */
const FINDINGS = ['name', 'phone', 'student', 'nothing'] as const;

/** Asks the server what it knows already of a name and a number. A failure is said here, and gives nothing. */
export function useNamesakeCheck() {
  const latest = useLatest();
  return async (name: string, phone: string) => {
    // Nothing can be typed meanwhile: what is saved afterwards is what was checked.
    const reply = await latest(holdScreen(call(IsNameOrPhoneSame(name, phone)), 'Posting'));
    if (!reply) return undefined;
    const same = reply.ok && FINDINGS[Number(reply.data?.ResultFlag) - 1];
    if (same) return { same, students: (reply.data.list?.[0] ?? []) as Namesake[] };
    toastShort(reply.message || '调用失败');
    return undefined;
  };
}
