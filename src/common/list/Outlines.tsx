import { StyleSheet, View } from 'react-native';
import { QKColors, radius, space, tone } from '@/common/theme';

/** Skeleton cards, shown while a list loads. */
export const Outlines = ({ label }: { label?: string }) => (
  <View style={styles.cards} role="progressbar" aria-label={label}>
    {[1, 0.8, 0.55, 0.3].map((opacity) => (
      <View key={opacity} style={[styles.card, { opacity }]}>
        <View style={[styles.line, styles.title]} />
        <View style={styles.line} />
        <View style={[styles.line, styles.last]} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  cards: { ...StyleSheet.absoluteFill, padding: space.m, gap: space.s, overflow: 'hidden' },
  card: { padding: space.l, gap: space.m, borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  line: { height: 12, width: '85%', borderRadius: radius.s, backgroundColor: tone.pressed },
  title: { height: 16, width: '45%' },
  last: { width: '60%' },
});
