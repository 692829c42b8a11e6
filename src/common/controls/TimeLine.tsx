import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { QKColors, space, tone } from '@/common/theme';

interface EntryProps {
  last?: boolean;
  /** In place of the usual one. */
  dot?: ReactNode;
  children: ReactNode;
}

/** One of several things that happened: a dot on an upright line, which ends at the `last` one. */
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
  /** With its colon. */
  label: string;
  value?: ReactNode;
  /** At most so many lines. */
  lines?: number;
  /** The value by which a card without a heading is found. */
  strong?: boolean;
}

/** A grey label and its value in one running line. */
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
