import { StyleSheet, Text } from 'react-native';
import { Tap } from '@/common/controls';
import { QKColors, radius, space, tone } from '@/common/theme';

/** A tag; a press opens the items that have it. */
export const TagChip = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Tap hitSlop={space.s} style={styles.chip} onPress={onPress}>
    <Text style={styles.label} numberOfLines={1}>
      {label}
    </Text>
  </Tap>
);

const styles = StyleSheet.create({
  chip: {
    maxWidth: 240,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.round,
    borderColor: QKColors.splitlineColor,
    backgroundColor: tone.field,
  },
  label: { fontSize: 13, lineHeight: 20, color: QKColors.default },
});
