import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native';
import { type ReactNode, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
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
  useLayoutEffect(() => {
    // Also takes the focus from a frame, such as that of the rich text editor.
    if (covered) (document.activeElement as HTMLElement | null)?.blur();
  }, [covered]);
  return (
    <View aria-hidden={covered} style={[styles.card, covered && styles.hidden]}>
      {children}
    </View>
  );
}

export const Stack: typeof PhoneStack = createNavigatorFactory(BrowserStack)();

const styles = StyleSheet.create({
  card: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  hidden: { visibility: 'hidden' } as object,
});
