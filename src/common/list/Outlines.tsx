import { StyleSheet, View } from 'react-native';
import { QKColors, radius, space, tone } from '@/common/theme';

interface Props {
  label?: string;
  /** The container has a padding already. */
  padded?: boolean;
  /** For rows that are as wide as the screen, instead of cards. */
  wide?: boolean;
}

/** Skeleton cards, shown while a list loads: where its rows will be. */
export const Outlines = ({ label, padded, wide }: Props) => (
  <View style={[styles.cards, padded && styles.padded, wide && styles.wide]} role="progressbar" aria-label={label}>
    {[1, 0.8, 0.55, 0.3].map((opacity) => (
      <View key={opacity} style={[styles.card, wide && styles.row, { opacity }]}>
        <View style={[styles.line, styles.title]} />
        <View style={styles.line} />
        <View style={[styles.line, styles.last]} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  cards: { ...StyleSheet.absoluteFill, padding: space.m, gap: space.m, overflow: 'hidden' },
  padded: { padding: 0 },
  wide: { padding: 0, gap: StyleSheet.hairlineWidth },
  card: { padding: space.l, gap: space.m, borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  row: { borderRadius: 0 },
  line: { height: 12, width: '85%', borderRadius: radius.s, backgroundColor: tone.pressed },
  title: { height: 16, width: '45%' },
  last: { width: '60%' },
});
