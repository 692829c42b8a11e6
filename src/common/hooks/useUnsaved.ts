import { type EventArg, type NavigationAction, NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { confirm } from '@/common/dialog';
import { useNavigation } from '@/common/navigation';
import { askBeforePageLeaves } from '@/platform/pageLeave';

type Removal = EventArg<'beforeRemove', true, { action: NavigationAction }>;

/** Whether the user gives up what isn't saved yet. */
export const mayDiscard = () =>
  confirm({
    message: '内容尚未保存，离开后将丢失',
    buttons: ['继续编辑', '离开'],
    destructive: true,
  });

/**
 * Asks before the screen closes, by whatever way, while it holds something that would be lost. Gives the function that
 * closes it without the question, for after a save:
 *
 *     const close = useUnsaved(text !== saved);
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
    if (await mayLeave()) stack?.dispatch(removal.data.action);
  });
  useEffect(() => stack?.addListener('beforeRemove', (removal) => void ask(removal as Removal)), [stack]);
  useEffect(() => (unsaved ? askBeforePageLeaves() : undefined), [unsaved]);
  return () => {
    released.current = true;
    navigation.goBack();
  };
}
