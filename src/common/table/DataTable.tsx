import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { grown, QKColors, space, tone } from '@/common/theme';

export interface Column<Row> {
  title: string;
  /** In points for a table that scrolls sideways, otherwise the column's share of the table's width. */
  width: number;
  /** Returns a text, a number or an element. */
  cell: (row: Row) => ReactNode;
  /** Default: the first column is left-aligned, the others are centred. */
  align?: 'left' | 'center' | 'right';
}

interface Props<Row> {
  columns: readonly Column<Row>[];
  rows: readonly Row[];
  /** How many columns stay in place while the others scroll sideways. Without it all columns share the width. */
  fixed?: number;
  /** Shown under the header when there are no rows. */
  empty?: ReactNode;
}

/** Rows under a header. It is as high as its rows, so put it in a scroll view. */
export function DataTable<Row>({ columns, rows, fixed = 0, empty }: Props<Row>) {
  const aligned = columns.map((column, index): Column<Row> => ({ align: index ? 'center' : 'left', ...column }));
  return (
    <View style={styles.table}>
      {fixed ? (
        <View style={styles.sides}>
          <View style={styles.fixedSide}>
            <Lines columns={aligned.slice(0, fixed)} rows={rows} split />
          </View>
          <ScrollView horizontal bounces={false} contentContainerStyle={styles.scrolled}>
            <Lines columns={aligned.slice(fixed)} rows={rows} split />
          </ScrollView>
        </View>
      ) : (
        <Lines columns={aligned} rows={rows} />
      )}
      {!rows.length && (typeof empty === 'string' ? <Text style={styles.empty}>{empty}</Text> : empty)}
    </View>
  );
}

/** The fixed and the scrolling half of a table are laid out separately, so their rows have a fixed height. */
function Lines<Row>({ columns, rows, split }: Pick<Props<Row>, 'columns' | 'rows'> & { split?: boolean }) {
  const line = (key: number, header: boolean, contentOf: (column: Column<Row>) => ReactNode) => (
    <View
      key={key}
      role="row"
      style={[styles.line, split ? styles.splitLine : styles.wholeLine, header && styles.header]}
    >
      {columns.map((column) => {
        const content = contentOf(column);
        const { width, align } = column;
        return (
          <View
            key={column.title}
            role={header ? 'columnheader' : 'cell'}
            style={[styles.cell, split ? { width, flexGrow: 1 } : { flex: width }, styles[align ?? 'center']]}
          >
            {typeof content === 'object' ? (
              content
            ) : (
              <Text numberOfLines={split ? 2 : 3} style={[styles.text, header && styles.title, { textAlign: align }]}>
                {content}
              </Text>
            )}
          </View>
        );
      })}
    </View>
  );
  return (
    <View role="table" style={styles.scrolled}>
      {line(-1, true, (column) => column.title)}
      {rows.map((row, index) => line(index, false, (column) => column.cell(row)))}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { backgroundColor: QKColors.whiteBackground },
  sides: { flexDirection: 'row' },
  fixedSide: { borderRightWidth: 1, borderRightColor: QKColors.splitlineColor },
  scrolled: { flexGrow: 1 },
  line: {
    flexDirection: 'row',
    minHeight: 44,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.splitlineColor,
  },
  wholeLine: { paddingRight: 6 },
  splitLine: { height: grown(44) },
  header: { backgroundColor: tone.field },
  cell: { justifyContent: 'center', paddingVertical: space.xs, paddingHorizontal: 2 },
  left: { alignItems: 'flex-start', paddingLeft: space.m },
  center: { alignItems: 'center' },
  right: { alignItems: 'flex-end', paddingRight: space.m },
  text: {
    maxWidth: '100%',
    fontSize: 13,
    lineHeight: 17,
    color: QKColors.default_color,
    fontVariant: ['tabular-nums'],
  },
  title: { fontSize: 12, color: QKColors.default },
  empty: { padding: space.xl, fontSize: 14, textAlign: 'center', color: tone.placeholder },
});
