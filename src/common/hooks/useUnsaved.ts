import { type EventArg, type NavigationAction, NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { confirm, isSending } from '@/common/dialog';
import { useNavigation } from '@/common/navigation';
import { rememberLogin } from '@/core/config';
import { askBeforePageLeaves } from '@/platform/pageLeave';

type Removal = EventArg<'beforeRemove', true, { action: NavigationAction }>;

let question: { answer: Promise<boolean>; isSameLogin: () => boolean } | undefined;

/** Asks whether to discard unsaved input. */
export function mayDiscard() {
  const dialog = {
    answer: confirm({ message: '内容尚未保存，离开后将丢失', buttons: ['继续编辑', '离开'], destructive: true }),
    isSameLogin: rememberLogin(),
  };
  question = dialog;
  return dialog.answer.finally(() => {
    if (question === dialog) question = undefined;
  });
}

/**
 * For a save that has waited for an upload: if `mayDiscard` is asking meanwhile, resolves to its answer. A dialog that
 * was open at a logout never resolves, so it is ignored.
 */
export const leavesInstead = async () => !!question?.isSameLogin() && question.answer;

/**
 * Asks before the screen closes, in whatever way, while `unsaved` is true. Returns a function that closes it without
 * asking, for after a save:
 *
 *     const close = useUnsaved(text !== saved);
 *
 * While a save is pending, the screen stays open without asking: the dialog could outlive it.
 *
 * Set `isSaved` to close the screen right after a save, before it has rendered again. `mayLeave` replaces the dialog.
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
