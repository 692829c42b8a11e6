import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { QKColors, radius, space, tone } from '@/common/theme';
import { today } from '@/core/utils/dates';
import { type DayMark, dayLabel, FIRST_DAY, LAST_DAY, monthGrid } from './month';

export type DayMarks = Record<string, DayMark | undefined>;

interface Props {
  /** "yyyy-MM-dd": its month is shown. */
  current: string;
  marks: DayMarks;
  onDayPress: (day: { dateString: string }) => void;
  /** Above the days: `CalendarHeader`, or a bar of the screen. */
  header?: ReactNode;
  /** The first and the last day that can be pressed. */
  min?: string;
  max?: string;
  /** Only as many weeks as the month has, for months that are shown below one another. */
  short?: boolean;
}

/** The days of one month, weeks from Sunday on. */
export const MonthCalendar = ({
  current,
  marks,
  onDayPress,
  header,
  min = FIRST_DAY,
  max = LAST_DAY,
  short,
}: Props) => (
  <View style={styles.calendar}>
    {header}
    {weeksOf(current, short).map((week, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a week is its place in the month
      <View key={index} style={styles.week}>
        {week.map((day, weekday) =>
          day ? (
            <Day
              key={day}
              day={day}
              mark={marks[day]}
              disabled={day < min || day > max}
              onPress={() => onDayPress({ dateString: day })}
            />
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: an empty place
            <View key={weekday} style={styles.place} />
          ),
        )}
      </View>
    ))}
  </View>
);

const weeksOf = (month: string, short?: boolean) =>
  monthGrid(month).filter((week) => !short || week.some((day) => day));

interface DayProps {
  day: string;
  mark?: DayMark;
  disabled: boolean;
  onPress: () => void;
}

function Day({ day, mark, disabled, onPress }: DayProps) {
  const isToday = day === today();
  return (
    <Pressable
      role="button"
      aria-label={dayLabel(day, mark)}
      disabled={disabled}
      style={styles.place}
      onPress={onPress}
    >
      <View style={[styles.day, mark?.within && styles.within, mark?.selected && styles.selected]}>
        <Text
          style={[
            styles.number,
            isToday && styles.today,
            mark?.selected && styles.selectedNumber,
            disabled && styles.disabled,
          ]}
        >
          {Number(day.slice(-2))}
        </Text>
      </View>
      {mark?.marked && <View style={styles.dot} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  calendar: { backgroundColor: QKColors.whiteBackground, paddingBottom: space.xs },
  week: { flexDirection: 'row', paddingHorizontal: space.s },
  place: { flex: 1, height: 46, alignItems: 'center' },
  day: { width: 34, height: 34, alignItems: 'center', justifyContent: 'center', borderRadius: radius.round },
  within: { backgroundColor: tone.brandSoft },
  selected: { backgroundColor: tone.brand },
  number: { fontSize: 15, color: QKColors.default_color },
  today: { color: tone.brand, fontWeight: '600' },
  selectedNumber: { color: QKColors.lightText },
  disabled: { color: QKColors.disableButton },
  dot: { width: 5, height: 5, marginTop: 2, borderRadius: radius.round, backgroundColor: tone.gold },
});
