/*
 * Lets the user pick a range by tapping days in a scrolling list of months. Taps change only the
 * local range, from which the marks, the status text and the answer are derived on each render;
 * the caller gets the range through `onConfirm` alone. The weekday names stand once above the
 * list, and each month brings a short title of its own.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { BarButton, ScreenBar } from '@/common/header';
import { QKColors, space, tone } from '@/common/theme';
import { addMonths, format } from '@/core/utils/dates';
import { CalendarHeader } from './CalendarHeader';
import { type DayMarks, MonthCalendar } from './MonthCalendar';
import { dateOf, daysBetween } from './month';

/** Days are "yyyy-MM-dd". */
export interface DayRange {
  start: string;
  end: string;
}

interface Props {
  title: string;
  /** The days that can be chosen. */
  bounds: DayRange;
  /** The initial selection. */
  chosen: DayRange;
  onConfirm: (range: DayRange) => void;
  onCancel: () => void;
}

/** Chooses a first and a last day. Fills an `Overlay` of its own. */
export function DateRangeCalendar({ title, bounds, chosen, onConfirm, onCancel }: Props) {
  // `chosen` is read on the first render only. A missing `end` means that the range is still open;
  // once it is closed, the next tap begins a new one.
  const [{ start, end }, setRange] = useState<{ start: string; end?: string }>(chosen);
  // The second tap ends the range, unless it lies before the first.
  const press = (day: string) => setRange(end || day < start ? { start: day } : { start, end: day });

  const marks: DayMarks = Object.fromEntries(daysBetween(start, end ?? start).map((day) => [day, { within: true }]));
  // The two ends replace their `within` marks, so this must follow the fill. For 2026-05-06 to
  // 2026-05-08 only the 7th stays `within`; for a single day both ends are the same key.
  marks[start] = { selected: true };
  if (end) marks[end] = { selected: true };
  return (
    <View style={styles.page}>
      <ScreenBar
        title={title}
        left={<BarButton title="取消" onPress={onCancel} />}
        right={<BarButton title="确定" onPress={() => onConfirm({ start, end: end ?? start })} />}
      />
      <Text style={styles.range} role="status">
        {`${start} ~ ${end ?? '请选择结束日期'}`}
      </Text>
      <CalendarHeader month={start} addMonth={() => {}} isDayView />
      <FlatList
        data={monthsOf(bounds)}
        keyExtractor={(month) => month}
        initialNumToRender={3}
        extraData={marks}
        renderItem={({ item: month }) => (
          <MonthCalendar
            current={month}
            marks={marks}
            min={bounds.start}
            max={bounds.end}
            short
            header={<Text style={styles.month}>{format(dateOf(month), 'yyyy年M月')}</Text>}
            onDayPress={({ dateString }) => press(dateString)}
          />
        )}
      />
    </View>
  );
}

/** The first day of each month that holds some of the days. */
function monthsOf({ start, end }: DayRange): string[] {
  const months: string[] = [];
  // Comparing as text works because the dates have a fixed width, year first. Bounds from
  // 2026-01-15 to 2026-03-02 give 2026-01-01, 2026-02-01 and 2026-03-01; counting from day 1 keeps
  // the last month from being skipped.
  for (let month = `${start.slice(0, 7)}-01`; month <= end; month = addMonths(month, 1)) months.push(month);
  return months;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  range: {
    padding: space.m,
    fontSize: 15,
    color: tone.brand,
    textAlign: 'center',
    backgroundColor: QKColors.bodybj,
  },
  month: { paddingHorizontal: space.l, paddingVertical: space.s, fontSize: 16, color: QKColors.default_color },
});
