import { type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { isCovered, watchLayers } from './layers';

/**
 * Holds all screens. While a dialog is open, screen readers don't find them, as they would go on reading behind it. A
 * spinner that blocks the screen doesn't hide them: after each save, the reader would have lost its place in the form.
 */
export function BehindLayers({ children }: { children: ReactNode }) {
  const hidden = useSyncExternalStore(watchLayers, isCovered, isCovered);
  return (
    // Phones leave out views that only hold others, unless `collapsable` is false: each dialog would then add this one,
    // and move all screens into it.
    <View style={styles.screens} aria-hidden={hidden} collapsable={false}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screens: { flex: 1 } });
