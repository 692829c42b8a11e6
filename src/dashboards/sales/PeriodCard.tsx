/*
 * Draws a card with a heading, a row of equally wide tabs and optional content below them. It
 * keeps no state: a press only reports the index, and the highlight moves when the parent passes a
 * new `chosen`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';

interface Props {
  title: string;
  /**
   * The labels serve as React keys too, so they must differ from one another.
   */
  tabs: string[];
  /**
   * An index into `tabs`; one outside it, such as -1, highlights none.
   */
  chosen: number;
  /** Also called for the selected tab. */
  onChoose: (index: number) => void;
  children?: ReactNode;
}

/** Selects the period at the top of a page of sales figures. */
export const PeriodCard = ({ title, tabs, chosen, onChoose, children }: Props) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Picture name="order.Calendar" size={18} />
      <Text style={styles.title}>{title}</Text>
    </View>
    <View role="tablist" style={styles.tabs}>
      {tabs.map((label, index) => (
        <Tap
          key={label}
          role="tab"
          aria-selected={index === chosen}
          hitSlop={4}
          style={[styles.tab, index === chosen && styles.chosen]}
          onPress={() => onChoose(index)}
        >
          <Text style={[styles.label, index === chosen && styles.chosenLabel]}>{label}</Text>
        </Tap>
      ))}
    </View>
    {children}
  </View>
);

/**
 * A tab's radius is the track's less its padding of 2, which keeps the two curves parallel, so
 * change them together. The track is 36 + 2 × 2 = 40 high.
 */
const styles = StyleSheet.create({
  card: { padding: space.l, gap: space.m, backgroundColor: QKColors.whiteBackground },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { fontSize: 15, color: QKColors.default_color },
  tabs: { flexDirection: 'row', padding: 2, borderRadius: radius.m, backgroundColor: QKColors.bodybj },
  tab: { flex: 1, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: radius.m - 2 },
  chosen: { backgroundColor: tone.brand },
  label: { fontSize: 14, color: QKColors.default },
  chosenLabel: { color: QKColors.lightText },
});
