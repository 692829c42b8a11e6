import { type ReactNode, useMemo, useSyncExternalStore } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, View } from 'react-native';
import {
  initialWindowMetrics,
  SafeAreaInsetsContext,
  SafeAreaProvider,
  useSafeAreaFrame,
  useSafeAreaInsets,
} from 'react-native-safe-area-context';
import { isEdgeBlack, watchEdge } from '@/common/header/BlackEdge';
import { QKColors, QKWHs, tone } from '@/common/theme';

const noInsets = {
  frame: { x: 0, y: 0, width: QKWHs.width_window, height: QKWHs.height_window },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** Fills the screen of a phone. In a wide browser window, the app is a centred column as wide as a phone. */
export function PhoneColumn({ children }: { children: ReactNode }) {
  const isBlack = useSyncExternalStore(watchEdge, isEdgeBlack, isEdgeBlack);
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics ?? noInsets} style={styles.ground}>
      <View style={[styles.column, isBlack && styles.black, Platform.OS === 'web' && styles.phone]}>
        {Platform.OS === 'android' ? <AboveKeys>{children}</AboveKeys> : children}
      </View>
    </SafeAreaProvider>
  );
}

/**
 * Android draws apps edge to edge, under its navigation bar and the keyboard. This ends the app above both, so that
 * screens don't have to: their scroll views shrink and keep the focused field visible. Black pages and dimmed
 * backgrounds reach the screen's edge by `BlackEdge` and `BELOW_APP`.
 */
function AboveKeys({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const { width, height } = useSafeAreaFrame();
  // In landscape, a video fills the whole screen.
  const keys = height > width ? insets.bottom : 0;
  const remaining = useMemo(() => ({ ...insets, bottom: insets.bottom - keys }), [insets, keys]);
  return (
    <KeyboardAvoidingView behavior="padding" style={[styles.fills, { marginBottom: keys }]}>
      {/* Absolutely positioned children would ignore the padding of the view above. */}
      <View style={styles.fills}>
        <SafeAreaInsetsContext value={remaining}>{children}</SafeAreaInsetsContext>
      </View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', backgroundColor: tone.letterbox },
  column: { flex: 1, width: '100%', overflow: 'hidden', backgroundColor: QKColors.whiteBackground },
  black: { backgroundColor: QKColors.darkText },
  fills: { flex: 1 },
  phone: { maxWidth: QKWHs.width_window, boxShadow: '0 0 24px rgba(60,20,30,0.12)' },
});
