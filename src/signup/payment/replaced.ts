// Tells the user what another choice has changed in fields that they may not look at any more.
import { useEffect, useRef } from 'react';
import { isSending, toast } from '@/common/dialog';
import { labelOf } from '@/common/form';
import { type Amounts, BY_ACTIVITY, replacesTyped } from './amounts';
import type { SignupPayment } from './requests';

type Choices = Amounts & Partial<Pick<SignupPayment, 'date' | 'term' | 'pickedClass' | 'wantedClass'>>;

function lostBetween(before: Choices, after: Choices) {
  const lost: string[] = [];
  if (before.term && !after.term) lost.push(`学期“${labelOf(before.term)}”`);
  if (after.way === BY_ACTIVITY && before.activities.some((id) => !after.activities.includes(id)))
    lost.push('优惠活动');
  // If the user had removed the class, it wouldn't be wanted any more.
  if (before.pickedClass && after.wantedClass && !after.pickedClass) lost.push(`班级“${labelOf(before.pickedClass)}”`);
  return lost;
}

/** The term to which another date has moved the payment. */
const movedTo = (before: Choices, after: Choices) =>
  before.date !== after.date && before.term && before.term.value !== after.term?.value ? after.term : undefined;

export function tellReplaced(before: Choices, after: Choices, lost: string[] = []) {
  const term = movedTo(before, after);
  const said = term ? [`学期已改为“${labelOf(term)}”`] : [];
  // Another term has other prices, also if nothing was typed.
  if (term || replacesTyped(before, after)) said.push('课时和金额已重新计算');
  const cleared = before.way && !after.way ? ['学费优惠', ...lost] : lost;
  const parts = [said.join('，'), cleared.length ? `已清除不再适用的选择：${cleared.join('、')}` : ''].filter(Boolean);
  if (parts.length) toast(`${parts.join('。')}${cleared.length ? '。' : '，'}请核对`);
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
