import { type ReactNode, useMemo } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, View } from 'react-native';
import {
  initialWindowMetrics,
  SafeAreaInsetsContext,
  SafeAreaProvider,
  useSafeAreaFrame,
  useSafeAreaInsets,
} from 'react-native-safe-area-context';
import { QKColors, QKWHs, tone } from '@/common/theme';

const nothingHidden = {
  frame: { x: 0, y: 0, width: QKWHs.width_window, height: QKWHs.height_window },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** The whole screen of a phone; in a wide browser window a column of a phone's width on a calm ground. */
export function PhoneColumn({ children }: { children: ReactNode }) {
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics ?? nothingHidden} style={styles.ground}>
      <View style={[styles.column, Platform.OS === 'web' && styles.phone]}>
        {Platform.OS === 'android' ? <AboveKeys>{children}</AboveKeys> : children}
      </View>
    </SafeAreaProvider>
  );
}

/**
 * Android draws an app from edge to edge: it makes room neither for its navigation keys nor for the keyboard. Here the
 * app ends above both, so no screen has to think of them, and a scroll view that shrinks keeps its field in sight.
 */
function AboveKeys({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const { width, height } = useSafeAreaFrame();
  // Sideways a video has the whole screen.
  const keys = height > width ? insets.bottom : 0;
  const remaining = useMemo(() => ({ ...insets, bottom: insets.bottom - keys }), [insets, keys]);
  return (
    <KeyboardAvoidingView behavior="padding" style={[styles.fills, { marginBottom: keys }]}>
      {/* What is laid over a screen would ignore the padding of its own parent. */}
      <View style={styles.fills}>
        <SafeAreaInsetsContext value={remaining}>{children}</SafeAreaInsetsContext>
      </View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', backgroundColor: tone.letterbox },
  column: { flex: 1, width: '100%', overflow: 'hidden', backgroundColor: QKColors.whiteBackground },
  fills: { flex: 1 },
  phone: { maxWidth: QKWHs.width_window, boxShadow: '0 0 24px rgba(60,20,30,0.12)' },
});
