import { awaitedList } from '@/common/form';
import { type Colleague, useColleagues } from '@/common/people';

/** Everybody who can be an approver. A picker that gets `offer(some)` says when the staff is still on its way, or failed. */
export function useStaffOptions() {
  const { options: ex_user_datalist, loading, failure, reload } = useColleagues();
  const offer = (people: Colleague[] = ex_user_datalist) =>
    people.length === 0 && (loading || failure) ? awaitedList<Colleague>(failure ? reload : undefined) : people;
  return { ex_user_datalist, offer };
}

export type StaffOptions = ReturnType<typeof useStaffOptions>;

/** Where the pictures of all approvals go. */
export const EX_FILES = { functionType: 'EXFiles' };
