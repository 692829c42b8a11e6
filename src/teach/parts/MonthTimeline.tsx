/*
 * Draws a paged list of lessons along a vertical line, with a summary on top. Each row compares
 * its month with that of the row before to decide whether a heading is due, so rows of one month
 * have to be adjacent. What a row looks like is left to `children`, and its month to `monthOf`.
 */
import type { ReactElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type PagedList, PagedListView } from '@/common/list';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { layout, text } from './look';

interface Props<Row> {
  list: PagedList<Row>;
  /** The line above the rows; leave it out until its numbers are loaded. */
  summary?: string | false;
  /**
   * The returned text is both compared and displayed as the heading.
   */
  monthOf: (row: Row) => string;
  emptyTips: string;
  children: (row: Row) => ReactElement;
}

/** Lessons on a timeline, with a heading for each month. */
export function MonthTimeline<Row>({ list, summary, monthOf, emptyTips, children }: Props<Row>) {
  // The space and the minimum height hold the line's place, so the rows don't jump when the
  // summary arrives.
  const header = () => (
    <View style={[layout.row, styles.summary]}>
      {!!summary && <Picture name="teach.ico_timer" size={20} />}
      <Text style={[text.beside, layout.rest]}>{summary || ' '}</Text>
    </View>
  );
  return (
    <PagedListView list={list} renderHeader={header} emptyTips={emptyTips} allLoadedText={QKI18n.get('Has_loaded')}>
      {(row, index) => {
        // Undefined for the first row, which therefore gets a heading. With the months 3, 3, 2,
        // headings stand above the first and third rows.
        const before = list.rows[index - 1];
        // The line spans the entry including its bottom padding, so the pieces of successive
        // entries join up.
        return (
          <View style={styles.entry}>
            <View style={[styles.line, index === 0 && styles.firstLine]} />
            {(!before || monthOf(before) !== monthOf(row)) && (
              <View style={styles.month}>
                <View style={[styles.dot, styles.hollow]} />
                <Text style={styles.monthText} role="heading">
                  {monthOf(row)}
                </Text>
              </View>
            )}
            <View>
              <View style={[styles.dot, styles.filled]} />
              {children(row)}
            </View>
          </View>
        );
      }}
    </PagedListView>
  );
}

/**
 * The space left of the content. The dots are placed from the content's edge, so they subtract it:
 * `12 - RAIL` is -20, which is 12 from the entry's edge. The centres agree at 18: 12 + 6 for the
 * hollow dot, 14 + 4 for the filled one and 17.5 + 0.5 for the line.
 */
const RAIL = 32;

const styles = StyleSheet.create({
  summary: { gap: space.s, paddingHorizontal: space.s, paddingVertical: space.m, minHeight: 44 },
  entry: { paddingLeft: RAIL, paddingRight: space.m, paddingBottom: space.m },
  line: { position: 'absolute', left: 17.5, top: 0, bottom: 0, width: 1, backgroundColor: QKColors.disableButton },
  firstLine: { top: space.m },
  month: { marginBottom: space.s },
  monthText: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: QKColors.default_color },
  dot: { position: 'absolute', borderRadius: 6 },
  hollow: {
    left: 12 - RAIL,
    top: 6,
    width: 12,
    height: 12,
    borderWidth: 2,
    borderColor: tone.brand,
    backgroundColor: QKColors.bodybj,
  },
  filled: { left: 14 - RAIL, top: 18, width: 8, height: 8, backgroundColor: tone.brand },
});
