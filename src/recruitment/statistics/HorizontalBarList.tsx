import { StyleSheet, Text, View } from 'react-native';
import { chartColors, grown, QKColors, QKWHs, space } from '@/common/theme';

interface Props {
  /** The data of a horizontal bar chart: each series has one value per category. */
  option: { yAxis: { data: string[] }; series: { name: string; data: number[] }[] };
  /** The value that is drawn at full length. */
  maxValue: number;
  /** How many categories are shown unless `toggleState` is true. */
  initNumer: number;
  toggleState: boolean;
}

/** Wide enough for a date. */
const LABEL = grown(100);
const FULL_LENGTH = Math.floor((QKWHs.width_window / 375) * 320) - LABEL;

/** Draws a group of horizontal bars per category, with plain views. */
export const HorizontalBarList = ({ option: { yAxis, series }, maxValue, initNumer, toggleState }: Props) =>
  yAxis.data.slice(0, toggleState ? undefined : initNumer).map((label, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two teachers may have one name
    <View key={index} style={styles.group}>
      <Text style={styles.label} numberOfLines={3}>
        {label}
      </Text>
      <View style={styles.bars}>
        {series.map(({ name, data: { [index]: value } }, place) => (
          <View key={name} style={styles.line}>
            <View
              style={[
                styles.bar,
                { backgroundColor: chartColors.bars[place], width: (value / maxValue) * FULL_LENGTH || 0 },
              ]}
            />
            <Text style={styles.value}>{value}</Text>
          </View>
        ))}
      </View>
    </View>
  ));

const styles = StyleSheet.create({
  group: { flexDirection: 'row', alignItems: 'center' },
  label: { width: LABEL, paddingHorizontal: space.s, fontSize: 13, textAlign: 'right', color: QKColors.default },
  bars: { flex: 1, paddingVertical: space.s, borderLeftWidth: 1, borderLeftColor: QKColors.splitlineColor },
  line: { minHeight: 16, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  bar: { height: 8, borderTopRightRadius: 4, borderBottomRightRadius: 4 },
  value: { flexShrink: 0, fontSize: 12, color: QKColors.default },
});
