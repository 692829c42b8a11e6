import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { QKColors, QKWHs } from '@/common/theme';

const nothingHidden = {
  frame: { x: 0, y: 0, width: QKWHs.width_window, height: QKWHs.height_window },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** The whole screen of a phone; in a wide browser window a column of a phone's width on a calm ground. */
export function PhoneColumn({ children }: { children: ReactNode }) {
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics ?? nothingHidden} style={styles.ground}>
      <View style={[styles.column, Platform.OS === 'web' && styles.phone]}>{children}</View>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', backgroundColor: '#EFEBE8' },
  column: { flex: 1, width: '100%', overflow: 'hidden', backgroundColor: QKColors.whiteBackground },
  phone: { maxWidth: QKWHs.width_window, boxShadow: '0 0 24px rgba(60,20,30,0.12)' },
});
