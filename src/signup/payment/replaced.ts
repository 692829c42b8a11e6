// Tells the user what another choice has changed in fields that they may not look at any more.
import { useEffect, useRef } from 'react';
import { isSending, toast } from '@/common/dialog';
import { labelOf } from '@/common/form';
import { type Amounts, BY_ACTIVITY, replacesTyped } from './amounts';
import type { SignupPayment } from './requests';

export function tellReplaced(before: Amounts, after: Amounts, lost: string[] = []) {
  const said = lost.length ? [`${lost.join('、')}已取消`] : [];
  if (replacesTyped(before, after)) said.unshift('课时和金额已重新计算');
  if (said.length) toast(`${said.join('，')}，请核对`);
}

type Choices = Amounts & Partial<Pick<SignupPayment, 'pickedClass' | 'wantedClass'>>;

function lostBetween(before: Choices, after: Choices) {
  const lost: string[] = [];
  if (after.way === BY_ACTIVITY && before.activities.some((id) => !after.activities.includes(id)))
    lost.push('不适用的优惠活动');
  // If the user had removed the class, it wouldn't be wanted any more.
  if (before.pickedClass && after.wantedClass && !after.pickedClass) lost.push(`班级“${labelOf(before.pickedClass)}”`);
  return lost;
}

/**
 * Returns a function to call before a choice that others depend on. Once `isSettled`, with prices and lists for the new
 * choice, one message names all that has been replaced.
 */
export function useReplaced<Values extends Choices>(current: () => Values, isSettled: (now: Values) => boolean) {
  const before = useRef<Choices>(undefined);
  useEffect(() => {
    // The end of a request that blocks the screen would hide the message.
    if (!before.current || isSending() || !isSettled(current())) return;
    const [then, now] = [before.current, current()];
    before.current = undefined;
    tellReplaced(then, now, lostBetween(then, now));
  });
  return () => {
    before.current ??= current();
  };
}
