import { getUserGroupList } from '@/core/actions/worklogs';
import { operation, run } from '@/core/operation';
import { type Outcome, readReply } from '@/core/reply';

/** The answer is the `message` inside the reply's `data`. */
export const hasUserLog = operation({ path: 'dr/HasUserLog', body: (userLogDate: string) => ({ userLogDate }) });

/** The user groups of an organisation as `rows`. This operation's `result` says nothing: the list counts. */
export async function loadUserGroups(OrganiztionId: string): Promise<Outcome> {
  const outcome = readReply(await run(getUserGroupList({ OrganiztionId, IsUser: true })));
  const rows = outcome.data?.data;
  return Array.isArray(rows) ? { ...outcome, ok: true, rows } : outcome;
}
