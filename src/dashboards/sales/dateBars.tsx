/*
 * Offers the date range of a sales search in two places: a card with preset tabs and a small
 * header. Neither holds the dates. Both show the `range` they are given and report back through
 * `setDateParameter` for a picked date or `onSearch` for a search. Choosing a tab searches at
 * once, while a picked date waits for the button. `DatePair` draws the two dates for both.
 */
import { memo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { pickDate } from '@/common/form';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { addDate, dayText, format, serverDate } from '@/core/utils/dates';
import { newestDay } from '@/core/utils/periods';
import type { DateRange } from './operations';
import { PeriodCard } from './PeriodCard';

/**
 * The header is positioned absolutely and takes up no room in the layout, so code that must allow
 * for it needs this number.
 */
export const DATE_HEADER_HEIGHT = 60;

/** Today and this many days before it. */
export const lastDays = (days: number): DateRange => ({ startDate: addDate(newestDay(), -days), endDate: newestDay() });

/** The days for the tabs "近1天" and "近30天"; the third tab is for custom dates. */
const PRESETS = [1, 30];

export interface DateProps {
  /** The screen's range. */
  range: DateRange;
  /** Called when a date is selected. It applies to the next search. */
  setDateParameter: (range: DateRange) => void;
  /** Starts a search; with a range, the screen uses that one. */
  onSearch: (range?: DateRange) => void;
}

/**
 * Compares the texts, because `lastDays` makes a new object at each call and two ranges with equal
 * days would never be `===`.
 */
export const isSameRange = (one: DateRange, other: DateRange) =>
  one.startDate === other.startDate && one.endDate === other.endDate;

export const SalesDateRangeBar = memo((props: DateProps & { loading: boolean }) => {
  const { range, loading, setDateParameter, onSearch } = props;
  // The tab pressed last, which isn't always the one shown as chosen: `isPreset` below also
  // requires the range to match it.
  const [currentTab, setCurrentTab] = useState(0);
  // A date selected in the header may have made it a custom range.
  const isPreset = currentTab in PRESETS && isSameRange(range, lastDays(PRESETS[currentTab]));
  // `in` tests the index of an array: 0 and 1 are in `PRESETS`, 2 isn't. So tab 1 searches the
  // last 30 days, while tab 2 searches the current range again and keeps its dates as the starting
  // point for changes. They can be picked from then on, even while they still equal a preset, as
  // `isPreset` is false for tab 2.
  const choose = (tab: number) => {
    setCurrentTab(tab);
    onSearch(tab in PRESETS ? lastDays(PRESETS[tab]) : range);
  };
  // `PRESETS.length` is 2, the index of the custom tab. The button wraps `onSearch` in a function,
  // as the press event would otherwise arrive as its `range` argument.
  return (
    <PeriodCard
      title="日期范围"
      tabs={['近1天', '近30天', '自定义']}
      chosen={isPreset ? currentTab : PRESETS.length}
      onChoose={choose}
    >
      <DatePair range={range} onPick={isPreset ? undefined : setDateParameter} />
      <Tap style={styles.button} onPress={() => onSearch()}>
        <Picture name="order.Search" size={18} style={styles.icon} />
        <Text style={styles.caption}>{loading ? '统计中...' : '统计'}</Text>
      </Tap>
    </PeriodCard>
  );
});

/** Shown above the page once the bar is scrolled out of view. */
export const SalesDateHeader = memo(({ range, setDateParameter, onSearch }: DateProps) => (
  <View style={styles.header}>
    <DatePair range={range} onPick={setDateParameter} small />
    <Tap style={[styles.button, styles.smallButton]} hitSlop={6} onPress={() => onSearch()}>
      <Text style={[styles.caption, styles.small]}>统计</Text>
    </Tap>
  </View>
));

/**
 * Without `onPick` the dates are plain texts without a year; with it, each is a button that opens
 * the date picker.
 */
function DatePair({
  range,
  onPick,
  small,
}: {
  range: DateRange;
  onPick?: (range: DateRange) => void;
  small?: boolean;
}) {
  // Draws one end of the range; `field` decides which day is read and which one a pick replaces.
  const end = (field: keyof DateRange, title: string) => {
    const value = serverDate(range[field]);
    if (!onPick) return <Text style={styles.date}>{format(value, 'M月d日')}</Text>;
    const text = format(value, 'yyyy年M月d日');
    const open = async () => {
      const picked = await pickDate({ title, value });
      // Only one end changes: with 2026-03-01 to 2026-03-31, picking 10 March as the start gives
      // 2026-03-10 to 2026-03-31. The order of the days isn't checked here, so a start after the
      // end is passed on; `SalesTable` refuses it when a search starts.
      if (picked) onPick({ ...range, [field]: dayText(picked) });
    };
    return (
      <Tap aria-label={`${title} ${text}`} style={styles.end} onPress={open}>
        <Text style={[styles.date, styles.pickable, small && styles.small]}>{text}</Text>
      </Tap>
    );
  };
  return (
    <View style={[styles.pair, small && styles.smallPair]}>
      {end('startDate', '开始日期')}
      <View style={styles.dash} />
      {end('endDate', '截止日期')}
    </View>
  );
}

const styles = StyleSheet.create({
  pair: { height: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.m },
  smallPair: { gap: space.xs },
  end: { height: 44, justifyContent: 'center' },
  date: { fontSize: 16, color: QKColors.default_color },
  pickable: { color: tone.brand, textDecorationLine: 'underline' },
  small: { fontSize: 14 },
  dash: { width: 10, height: 1, backgroundColor: QKColors.textColor99 },
  button: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: radius.m,
    backgroundColor: tone.brand,
  },
  smallButton: { height: 32, paddingHorizontal: space.m },
  icon: { tintColor: QKColors.lightText },
  caption: { fontSize: 16, color: QKColors.lightText },
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: DATE_HEADER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
});
