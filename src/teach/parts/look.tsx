/*
 * Gives lesson screens a common look through two small card controls and shared text and layout
 * styles. A screen can put these styles first in a style array and its own after them, so that a
 * local entry, such as a smaller gap, wins.
 */
import { StyleSheet, Text } from 'react-native';
import { Tap } from '@/common/controls';
import { Picture, QKColors, space, tone } from '@/common/theme';

/** The arrow on a card that opens another screen. */
export const Arrow = () => <Picture name="icons.extra" size={14} />;

/** A text button in the corner of a card. */
export const CardLink = ({ title, label, onPress }: { title: string; label?: string; onPress: () => void }) => (
  <Tap aria-label={label} hitSlop={12} onPress={onPress}>
    <Text style={styles.link}>{title}</Text>
  </Tap>
);

export const text = StyleSheet.create({
  name: { fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  running: { fontSize: 15, lineHeight: 23, color: QKColors.default_color },
  beside: { fontSize: 13, lineHeight: 19, color: QKColors.default },
  faint: { fontSize: 13, lineHeight: 19, color: tone.placeholder },
});

/**
 * `rest` takes the width that a row has left, so long names wrap instead of pushing later siblings
 * out.
 */
export const layout = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  rest: { flex: 1, gap: 2 },
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s },
});

const styles = StyleSheet.create({
  link: { fontSize: 14, color: tone.brand },
});
