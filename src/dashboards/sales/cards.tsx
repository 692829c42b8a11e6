import { memo } from 'react';
import { Platform, StyleSheet, Text, View } from 'react-native';
import { chartColors, QKColors, radius, space, tone } from '@/common/theme';
import type { Wire } from '@/core/types';
import { cellText, type Report } from './reports';

export const TotalsPanel = ({ report, total }: { report: Report; total: Wire }) => (
  <View style={[styles.card, styles.panel]}>
    {report.totals.map(([label, field, unit = '']) => (
      <View key={label} style={styles.total}>
        <Text style={styles.totalLabel}>{label}</Text>
        <Text style={styles.totalValue}>{cellText(total, [field]) + unit}</Text>
      </View>
    ))}
  </View>
);

/** The ids of the known types come as text; any other has no colour. */
function Badge({ item }: { item: Wire }) {
  const backgroundColor = chartColors.itemTypes[['1', '2', '3'].indexOf(item.itemTypeId)];
  return (
    <Text style={[styles.badge, !!backgroundColor && { backgroundColor, color: QKColors.lightText }]}>
      {item.itemTypeName}
    </Text>
  );
}

export const SalesCard = memo(({ report, record }: { report: Report; record: Wire }) => (
  <View role="listitem" style={styles.card}>
    <View style={styles.head}>
      <Text style={styles.heading}>{record[report.heading]}</Text>
      {report.badge && <Badge item={record} />}
    </View>
    <View style={styles.cells}>
      {report.cells.map(([label, ...fields]) => (
        <View key={label} style={styles.cell}>
          <Text style={styles.label}>{label}</Text>
          <Text style={styles.value}>{cellText(record, fields)}</Text>
        </View>
      ))}
    </View>
  </View>
));

// In a browser every view is a layer of its own, and each frame of a swipe walks through all layers: a card is one.
const flat = Platform.select<object>({ web: { position: 'static', zIndex: 'auto' } });
const sealed = Platform.select<object>({ web: { contain: 'content' } });

const styles = StyleSheet.create({
  card: {
    ...sealed,
    marginTop: space.m,
    marginHorizontal: space.m,
    padding: space.m,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  panel: { paddingHorizontal: space.l, backgroundColor: tone.brandSoft },
  total: { height: 30, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  totalLabel: { fontSize: 14, color: QKColors.default },
  totalValue: { fontSize: 16, fontWeight: '600', color: tone.brand, fontVariant: ['tabular-nums'] },
  head: {
    ...flat,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginBottom: space.xs,
    paddingBottom: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.splitlineColor,
  },
  heading: { ...flat, flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: '600', color: QKColors.default_color },
  badge: {
    flexShrink: 0,
    overflow: 'hidden',
    paddingHorizontal: 6,
    borderRadius: radius.s,
    fontSize: 12,
    lineHeight: 20,
    color: QKColors.default,
  },
  cells: { ...flat, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  // A value that finds no room beside its label stands under it.
  cell: { ...flat, width: '47.5%', flexDirection: 'row', flexWrap: 'wrap', paddingTop: 6 },
  label: { ...flat, fontSize: 13, lineHeight: 20, color: tone.placeholder },
  value: {
    ...flat,
    flexGrow: 1,
    fontSize: 13,
    lineHeight: 20,
    textAlign: 'right',
    color: QKColors.default_color,
    fontVariant: ['tabular-nums'],
  },
});
