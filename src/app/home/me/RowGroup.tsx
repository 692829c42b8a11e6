import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { QKColors, radius, space, tone } from '@/common/theme';

/** Rows that belong together, on a white card. */
export const RowGroup = ({ heading, children }: { heading?: string; children: ReactNode }) => (
  <View style={styles.group}>
    {!!heading && (
      <Text style={styles.heading} role="heading">
        {heading}
      </Text>
    )}
    <View style={styles.card}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  group: { marginHorizontal: space.m, marginBottom: space.m },
  heading: { marginTop: space.xs, marginBottom: space.s, marginLeft: space.xs, fontSize: 14, color: tone.placeholder },
  // The background is visible between the rows, as thin lines.
  card: {
    gap: StyleSheet.hairlineWidth,
    borderRadius: radius.m,
    overflow: 'hidden',
    backgroundColor: QKColors.splitlineColor,
  },
});
