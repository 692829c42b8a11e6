import { StyleSheet, Text, View } from 'react-native';
import { chartColors, QKColors, QKWHs, space } from '@/common/theme';

interface Props {
  groups: { label: string; values: number[] }[];
  /** The value whose bar has the full length. */
  maxValue: number;
}

const FULL_LENGTH = Math.floor((QKWHs.width_window / 375) * 220);

/** A block of bars for each group, drawn with plain views. */
export const HorizontalBarList = ({ groups, maxValue }: Props) =>
  groups.map(({ label, values }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two teachers may have one name
    <View key={index} style={styles.group}>
      <Text style={styles.label} numberOfLines={3}>
        {label}
      </Text>
      <View style={styles.bars}>
        {chartColors.bars.map((backgroundColor, place) => (
          <View key={backgroundColor} style={styles.line}>
            <View style={[styles.bar, { backgroundColor, width: (values[place] / maxValue) * FULL_LENGTH || 0 }]} />
            <Text style={styles.value}>{values[place]}</Text>
          </View>
        ))}
      </View>
    </View>
  ));

const styles = StyleSheet.create({
  group: { flexDirection: 'row', alignItems: 'center' },
  label: { width: 100, paddingHorizontal: space.s, fontSize: 13, textAlign: 'right', color: QKColors.default },
  bars: { flex: 1, paddingVertical: space.s, borderLeftWidth: 1, borderLeftColor: QKColors.splitlineColor },
  line: { height: 16, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  bar: { height: 8, borderTopRightRadius: 4, borderBottomRightRadius: 4 },
  value: { flexShrink: 0, fontSize: 12, color: QKColors.default },
});
