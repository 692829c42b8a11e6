import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { QKColors, radius, space } from '@/common/theme';

/** Fields that belong together, on a white card. */
export const FieldGroup = ({ children }: { children: ReactNode }) => (
  <View style={styles.group}>
    {children}
    <View style={styles.lastLine} />
  </View>
);

const styles = StyleSheet.create({
  group: {
    // The star of a required field takes room of its own on the left.
    paddingLeft: space.s,
    paddingRight: space.l,
    paddingBottom: space.s,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  // Covers the line under the last field, whichever that is at the moment.
  lastLine: { height: 1, marginTop: -1, backgroundColor: QKColors.whiteBackground },
});
