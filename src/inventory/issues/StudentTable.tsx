/*
 * Shows students as rows of checkboxes and reports each change as a complete new selection. It
 * keeps no state: the parent owns the ticked lines and must pass the new ones back in for a press
 * to become visible.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import type { TeacherOrderLine } from '../operations';

interface Props {
  lines: readonly TeacherOrderLine[];
  ticked: readonly TeacherOrderLine[];
  /**
   * Gets a new array on each press; the ticked array that was passed in is not modified.
   */
  onChange: (ticked: TeacherOrderLine[]) => void;
  /** Shown instead of "暂无数据" while the students are loading or failed to load. */
  pending?: ReactNode;
}

/** Selects the students who get or return a package. The whole row can be pressed. */
export const StudentTable = ({ lines, ticked, onChange, pending }: Props) => (
  <View style={styles.table}>
    <View style={[styles.row, styles.head]}>
      <Text style={[styles.cell, styles.title]}>姓名</Text>
      <Text style={[styles.cell, styles.title]}>手机号</Text>
      <Text style={[styles.mark, styles.title]}>选择</Text>
    </View>
    {lines.map((line) => {
      // With students 3 and 5 ticked, the row of 5 gets [3] here, which is shorter, so it is
      // ticked and a press reports [3]. The row of 8 keeps both, so it is not ticked and a press
      // reports 3, 5 and 8. The comparison is strict: ids 5 and '5' count as different students.
      const others = ticked.filter(({ studentId }) => studentId !== line.studentId);
      const isTicked = others.length < ticked.length;
      return (
        <Tap
          key={line.id ?? line.studentId}
          row
          role="checkbox"
          aria-checked={isTicked}
          style={styles.row}
          onPress={() => onChange(isTicked ? others : [...others, line])}
        >
          <Text style={styles.cell}>{line.studentName}</Text>
          <Text style={styles.cell}>{line.phone}</Text>
          <View style={styles.mark}>
            <Picture name={isTicked ? 'teach.ico_choice' : 'teach.ico_choice_none'} size={24} />
          </View>
        </Tap>
      );
    })}
    {!lines.length && <View style={styles.none}>{pending || <Text style={styles.title}>暂无数据</Text>}</View>}
  </View>
);

/**
 * The header row applies head after row, so its lower height and missing top border replace those
 * of a normal row.
 */
const styles = StyleSheet.create({
  table: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 48,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  head: { minHeight: 40, borderTopWidth: 0 },
  cell: { flex: 1, fontSize: 15, color: QKColors.default_color },
  title: { fontSize: 13, color: tone.placeholder },
  mark: { width: 32, alignItems: 'center', textAlign: 'center' },
  none: { height: 88, alignItems: 'center', justifyContent: 'center' },
});
