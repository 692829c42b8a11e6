import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { QKColors, radius, space } from '@/common/theme';

/** A white card for fields that belong together. */
export const FieldGroup = ({ children }: { children: ReactNode }) => (
  <View style={styles.group}>
    {children}
    <View style={styles.lastLine} />
  </View>
);

const styles = StyleSheet.create({
  group: {
    // The star of a required field has its own space on the left.
    paddingLeft: space.s,
    paddingRight: space.l,
    paddingBottom: space.s,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  // Covers the border below the last field, since any field can be the last.
  lastLine: { height: 1, marginTop: -1, backgroundColor: QKColors.whiteBackground },
});
