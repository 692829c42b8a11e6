import { type EventArg, type NavigationAction, NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { confirm, isSending } from '@/common/dialog';
import { useNavigation } from '@/common/navigation';
import { rememberLogin } from '@/core/config';
import { askBeforePageLeaves } from '@/platform/pageLeave';

type Removal = EventArg<'beforeRemove', true, { action: NavigationAction }>;

let question: { answer: Promise<boolean>; isSameLogin: () => boolean } | undefined;

/** Whether the user gives up what isn't saved yet. */
export function mayDiscard() {
  const asked = {
    answer: confirm({ message: '内容尚未保存，离开后将丢失', buttons: ['继续编辑', '离开'], destructive: true }),
    isSameLogin: rememberLogin(),
  };
  question = asked;
  return asked.answer.finally(() => {
    if (question === asked) question = undefined;
  });
}

/**
 * For a save that was waiting for an upload: whether the user, who is being asked just now, leaves without it. A
 * question that was open at a logout is never answered.
 */
export const leavesInstead = async () => !!question?.isSameLogin() && question.answer;

/**
 * Asks before the screen closes, by whatever way, while it holds something that would be lost. Gives the function that
 * closes it without the question, for after a save:
 *
 *     const close = useUnsaved(text !== saved);
 *
 * While a save is on its way the screen stays without a question, which would outlive it.
 *
 * `isSaved` lets the screen go in the very moment of a save, before it has been drawn again. `mayLeave` is for a screen
 * with a question of its own.
 */
export function useUnsaved(unsaved: boolean, isSaved?: { current: boolean }, mayLeave = mayDiscard) {
  const stack = use(NavigationContext);
  const navigation = useNavigation();
  const released = useRef(false);
  const ask = useEffectEvent(async (removal: Removal) => {
    if (!unsaved || released.current || isSaved?.current) return;
    removal.preventDefault();
    if (!isSending() && (await mayLeave())) stack?.dispatch(removal.data.action);
  });
  useEffect(() => stack?.addListener('beforeRemove', (removal) => void ask(removal as Removal)), [stack]);
  useEffect(() => (unsaved ? askBeforePageLeaves() : undefined), [unsaved]);
  return () => {
    released.current = true;
    navigation.goBack();
  };
}
