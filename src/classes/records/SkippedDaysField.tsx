/*
 * Edits the list of day ranges within a term that have no lessons. The list belongs to the form
 * and comes in through values; the only state here is whether the calendar is open. Opening
 * requires a valid term, a confirmed range is checked against the ranges already listed, and only
 * an accepted one is passed to the form through set.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DateRangeCalendar, type DayRange } from '@/common/calendar';
import { Tap } from '@/common/controls';
import { Overlay, toastShort } from '@/common/dialog';
import { FieldFrame } from '@/common/form';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { refusalOf, type SkippedDays, written } from './skippedDays';

interface Values {
  StartDate: string;
  EndDate: string;
  /**
   * The start day of a range is the React key of its row, so two entries must not begin on the
   * same day.
   */
  skipList: SkippedDays[];
}

interface Props {
  values: Values;
  /**
   * Receives a new array for each change, as the current one is never modified in place. Deleting
   * drops the entry by object identity, not by comparing its days.
   */
  set: (changes: Partial<Values>) => void;
}

/** The days of a term on which no lessons are held, in the order in which they were added. */
export function SkippedDaysField({ values: { StartDate, EndDate, skipList }, set }: Props) {
  const [choosing, setChoosing] = useState(false);
  // The days are compared as text, which matches the order in time as long as both are written
  // alike with leading zeros, as in '2024-02-26' < '2024-07-05'. A term that starts and ends on
  // the same day is turned down as well.
  const open = () => {
    if (StartDate && EndDate && StartDate < EndDate) setChoosing(true);
    else toastShort('请先选择开始时间和结束时间');
  };
  // The calendar closes before the range is checked. After a refusal the list is unchanged, and
  // the user has to open the calendar again to try another range.
  const add = (range: DayRange) => {
    setChoosing(false);
    const refusal = refusalOf(range, skipList);
    if (refusal) toastShort(QKI18n.get(refusal));
    else set({ skipList: [...skipList, { s: range.start, e: range.end }] });
  };

  // Given to the calendar both as its bounds and as the range chosen at the start.
  const term = { start: StartDate, end: EndDate };
  return (
    <FieldFrame>
      <Tap style={styles.add} onPress={open}>
        <Text style={styles.addText}>添加日期</Text>
        <Picture name="icons.small_add" size={20} />
      </Tap>
      <View style={styles.box}>
        {skipList.length === 0 && <Text style={styles.none}>您尚未添加日期喔～</Text>}
        {skipList.map((range, index) => (
          <View key={range.s} style={[styles.range, index > 0 && styles.further]}>
            <Text style={styles.days}>{written(range)}</Text>
            <Tap
              aria-label={`删除 ${written(range)}`}
              style={styles.delete}
              onPress={() => set({ skipList: skipList.filter((other) => other !== range) })}
            >
              <Picture name="icons.small_delete" size={20} />
            </Tap>
          </View>
        ))}
      </View>
      {choosing && (
        <Overlay from="full" label="添加日期" onClose={() => setChoosing(false)}>
          <DateRangeCalendar
            title="添加日期"
            bounds={term}
            chosen={term}
            onConfirm={add}
            onCancel={() => setChoosing(false)}
          />
        </Overlay>
      )}
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  add: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  addText: { fontSize: 15, color: tone.brand },
  box: { borderRadius: radius.m, paddingHorizontal: space.m, backgroundColor: QKColors.bodybj },
  none: { paddingVertical: space.m, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
  range: { flexDirection: 'row', alignItems: 'center' },
  further: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor },
  days: { flex: 1, fontSize: 14, lineHeight: 20, color: QKColors.default_color },
  delete: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
