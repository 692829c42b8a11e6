import { useEffect } from 'react';
import { useNavigationIfAny } from '../navigation/context';

/** The bars that have a title, with the key of their screen. A page over a screen may have its own. */
const bars = new Set<{ title: string; screen?: string }>();
const ownTitle = document.title;
let topScreen: string | undefined;

function show() {
  const bar = [...bars].findLast(({ screen }) => screen === topScreen);
  document.title = bar ? `${bar.title} - ${ownTitle}` : ownTitle;
}

/** The title of the browser's tab, and of its entry in the history: that of the top bar. */
export function useBarTitle(title?: string) {
  const screen = useNavigationIfAny()?.state.key;
  useEffect(() => {
    if (!title) return;
    const bar = { title, screen };
    bars.add(bar);
    show();
    return () => {
      bars.delete(bar);
      show();
    };
  }, [title, screen]);
}

/** To be called with the key of the screen on top, or without one after a logout. */
export function setTopScreen(key?: string) {
  topScreen = key;
  show();
}
