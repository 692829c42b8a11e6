import { memo } from 'react';
import { Platform, StyleSheet, Text, View } from 'react-native';
import { StatusTag } from '@/common/controls';
import { flat, QKColors, radius, space, tone } from '@/common/theme';
import type { Wire } from '@/core/types';
import { cellText, type Report } from './reports';

export const TotalsPanel = memo(({ report, total }: { report: Report; total: Wire }) => (
  <View style={[styles.card, styles.panel]}>
    {report.totals.map(([label, field, unit = '']) => (
      <View key={label} style={styles.total}>
        <Text style={styles.totalLabel}>{label}</Text>
        <Text style={styles.totalValue}>{cellText(total, [field]) + unit}</Text>
      </View>
    ))}
  </View>
));

/** The colours of the known types, by id as a text. Other types have none. */
const typeLooks = new Map<unknown, 'success' | 'brand' | 'info'>([
  ['1', 'success'],
  ['2', 'brand'],
  ['3', 'info'],
]);

const Badge = ({ item }: { item: Wire }) =>
  !!item.itemTypeName && (
    <StatusTag text={item.itemTypeName} look={typeLooks.get(item.itemTypeId)} style={styles.badge} />
  );

/**
 * The values form two columns, but each card has only four texts with several lines instead of twelve with one: a page
 * of cards must render between two frames. Screen readers get each label with its value.
 */
const SalesCard = memo(({ report, record }: { report: Report; record: Wire }) => {
  const cells = report.cells.map(([label, ...fields]) => ({ label, value: cellText(record, fields) }));
  const half = (side: number) => {
    const own = cells.filter((_, place) => place % 2 === side);
    return (
      <View aria-hidden style={styles.half}>
        <Text style={styles.labels}>{own.map(({ label }) => label).join('\n')}</Text>
        <Text style={styles.values}>{own.map(({ value }) => value || ' ').join('\n')}</Text>
      </View>
    );
  };
  const spoken = cells.map(({ label, value }) => `${label} ${value}`).join('，');
  return (
    <View role="listitem" style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.heading}>{record[report.heading]}</Text>
        {report.badge && <Badge item={record} />}
      </View>
      <View accessible role="img" aria-label={spoken} style={styles.cells}>
        {half(0)}
        {half(1)}
      </View>
    </View>
  );
});

export const SalesCards = memo(({ report, records }: { report: Report; records: Wire[] }) => (
  <View role="list" style={styles.list}>
    {records.map((record, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: groups have no id and never move
      <SalesCard key={index} report={report} record={record} />
    ))}
  </View>
));

const styles = StyleSheet.create({
  // As a flex container, the browser would measure all cards again whenever one is added.
  list: { ...Platform.select<object>({ web: { display: 'flow-root' } }) },
  card: {
    ...flat,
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
    marginBottom: 6,
    paddingBottom: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.splitlineColor,
  },
  heading: { ...flat, flexShrink: 1, fontSize: 15, lineHeight: 21, fontWeight: '600', color: QKColors.default_color },
  badge: { flexShrink: 0, alignSelf: 'center' },
  // If the numbers are too long for two columns, the columns wrap.
  cells: { ...flat, flexDirection: 'row', flexWrap: 'wrap', columnGap: space.l },
  half: { ...flat, minWidth: '46%', flexGrow: 1, flexDirection: 'row', justifyContent: 'space-between', gap: space.xs },
  labels: { ...flat, fontSize: 13, lineHeight: 26, color: tone.placeholder },
  values: {
    ...flat,
    fontSize: 13,
    lineHeight: 26,
    textAlign: 'right',
    color: QKColors.default_color,
    fontVariant: ['tabular-nums'],
  },
});
