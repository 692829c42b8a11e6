import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isCovered, watchLayers } from '@/common/dialog/layers';
import type { Stack as PhoneStack } from './Stack';

/**
 * In a browser, screens have no transitions or swipes. The library's stack would load the code for both at every start,
 * and measure the page for each screen. Here, the screens under the top one are only hidden. They keep their layout: a
 * list whose rows are replaced meanwhile would otherwise measure them as 0 points high, and skip them afterwards.
 */
function BrowserStack(props: { initialRouteName?: string; children: ReactNode }) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props);
  return render(
    state.routes.map(({ key }, at) => (
      <Card key={key} covered={at !== state.index}>
        {descriptors[key]?.render()}
      </Card>
    )),
  );
}

function Card({ covered, children }: { covered: boolean; children: ReactNode }) {
  /** What was focused last, such as the row that has opened the next screen. */
  const last = useRef<{ element: HTMLElement; hasRing: boolean }>(undefined);
  useLayoutEffect(() => {
    // Also takes the focus from a frame, such as that of the rich text editor.
    if (covered) {
      (document.activeElement as HTMLElement | null)?.blur();
      return;
    }
    // An open dialog keeps the focus. A form that has just been saved is still open, too.
    const giveBack = () => {
      if (isCovered()) return;
      stopWatching();
      if (last.current) giveBackFocus(last.current);
    };
    const stopWatching = watchLayers(giveBack);
    giveBack();
    return stopWatching;
  }, [covered]);
  return (
    <View
      aria-hidden={covered}
      style={[styles.card, covered && styles.hidden]}
      onFocus={({ target }) => {
        const element = target as unknown as HTMLElement;
        // `giveBackFocus` hides the ring of an element that had none.
        const hasRing = element.matches(':focus-visible') && element.style.outline !== 'none';
        last.current = { element, hasRing };
      }}
    >
      {children}
    </View>
  );
}

function giveBackFocus({ element, hasRing }: { element: HTMLElement; hasRing: boolean }) {
  // A text field would open the keyboard of a phone.
  if (element.matches('input, textarea, iframe')) return;
  // Who has typed on the next screen would now see a ring, even after pressing the row by finger or mouse.
  if (!hasRing) {
    element.style.outline = 'none';
    element.addEventListener('blur', () => element.style.removeProperty('outline'), { once: true });
  }
  element.focus({ preventScroll: true });
}

export const Stack: typeof PhoneStack = createNavigatorFactory(BrowserStack)();

const styles = StyleSheet.create({
  card: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  hidden: { visibility: 'hidden' } as object,
});
