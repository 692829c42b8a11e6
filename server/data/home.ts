import type { User } from './people';

/** What the message tab counts. A feature puts its own count here: `homeCounts.mail = (me) => ...`. */
export const homeCounts: Record<'mail' | 'approvals' | 'schedules' | 'memos', (me: User) => number> = {
  mail: () => 0,
  approvals: () => 0,
  schedules: () => 0,
  memos: () => 0,
};
