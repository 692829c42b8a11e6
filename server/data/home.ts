import type { User } from './people';

/** The counts on the message tab. A feature sets its own: `homeCounts.mail = (me) => ...`. */
export const homeCounts: Record<'mail' | 'approvals' | 'schedules' | 'memos', (me: User) => number> = {
  mail: () => 0,
  approvals: () => 0,
  schedules: () => 0,
  memos: () => 0,
};
