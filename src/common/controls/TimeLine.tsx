import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { QKColors, space, tone } from '@/common/theme';

interface EntryProps {
  last?: boolean;
  /** Replaces the usual dot. */
  dot?: ReactNode;
  children: ReactNode;
}

/** An entry of a timeline: a dot on a vertical line, which ends at the `last` entry. */
export const TimeLineEntry = ({ last, dot, children }: EntryProps) => (
  <View style={styles.entry}>
    <View style={styles.rail}>
      {dot ?? <View style={styles.dot} />}
      {!last && <View style={styles.line} />}
    </View>
    <View style={[styles.content, !last && styles.apart]}>{children}</View>
  </View>
);

interface FactProps {
  /** Includes the colon. */
  label: string;
  value?: ReactNode;
  /** The maximum number of lines. */
  lines?: number;
  /** Emphasises the value, for the main one of a card without a title. */
  strong?: boolean;
}

/** A grey label followed by its value. */
export const FactLine = ({ label, value, lines, strong }: FactProps) => (
  <Text style={styles.label} numberOfLines={lines}>
    {label}
    <Text style={[styles.value, strong && styles.strong]}>{value}</Text>
  </Text>
);

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', gap: space.m },
  rail: { alignItems: 'center' },
  dot: { width: 9, height: 9, marginTop: 7, borderRadius: 5, backgroundColor: tone.brand },
  line: { flex: 1, width: 1, marginBottom: -7, backgroundColor: QKColors.splitlineColor },
  content: { flex: 1, gap: 2 },
  apart: { paddingBottom: space.xl },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 22, color: tone.placeholder },
  value: { color: QKColors.default_color },
  strong: { fontWeight: '600' },
});
