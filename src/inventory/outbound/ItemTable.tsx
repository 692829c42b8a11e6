/*
 * Lays out the item table that the outbound form and the item picker share. The header and the
 * rows use the same column styles, which keeps them aligned without a real table, so a width
 * should only be changed in the shared style. Callers supply the middle column and the action.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { grown, QKColors, space, tone } from '@/common/theme';
import type { Item } from '../operations';

/** The header above the items in the form and in the picker. */
export const ItemHead = ({ figure }: { figure: string }) => (
  <View style={[styles.row, styles.head]}>
    <Text style={[styles.words, styles.quiet]}>物品信息</Text>
    <Text style={[styles.cell, styles.quiet]}>{figure}</Text>
    <Text style={[styles.cell, styles.action, styles.quiet]}>操作</Text>
  </View>
);

/**
 * The figure is a node because the form puts an input there and the picker a plain stock number.
 * Without children the action column stays empty but keeps its width. A missing unit or spec
 * leaves just its label.
 */
export const ItemRow = ({ item, figure, children }: { item: Item; figure: ReactNode; children?: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.words}>
      <Text style={styles.quiet}>{item.productCode}</Text>
      <Text style={styles.name}>{item.productName}</Text>
      <Text style={styles.quiet}>{`单位：${item.unit ?? ''}\n规格：${item.spec ?? ''}`}</Text>
    </View>
    <View style={styles.cell}>{figure}</View>
    <View style={[styles.cell, styles.action]}>{children}</View>
  </View>
);

/**
 * In the style lists action comes after cell, so its width replaces the 72 of the other fixed
 * column.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  head: { backgroundColor: tone.field },
  words: { flex: 1 },
  cell: { width: 72, alignItems: 'center', textAlign: 'center' },
  action: { width: grown(56) },
  name: { fontSize: 15, lineHeight: 21, color: QKColors.default_color },
  quiet: { fontSize: 13, lineHeight: 19, color: tone.placeholder },
});
