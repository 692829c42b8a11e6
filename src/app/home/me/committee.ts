import type { Chosen } from '@/common/people';
import type { CommitteeEntry } from '@/core/store/other';
import { sameValue } from '@/core/utils/values';

/** A manager or member of the decision committee. */
export interface CommitteeMember extends CommitteeEntry {
  id: string;
  user_id: string;
  createdRealName: string;
  createdUserIcon?: string;
  department_name?: string;
  mobile?: string;
}

/** The ids of chosen people who are not in the list yet, in the order of choice. */
export const newcomers = (chosen: Chosen[], list: CommitteeMember[]) =>
  chosen.map(({ selectedKey }) => selectedKey).filter((uid) => !list.some((one) => sameValue(one.user_id, uid)));
