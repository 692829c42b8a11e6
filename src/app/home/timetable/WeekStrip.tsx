/*
 * Shows the seven days around the chosen one as buttons, followed by a button for the month
 * calendar. The strip has no state: the week follows from `chosen`, and a press only reports the
 * day, so the parent must pass it back for the selection to move.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { type DayMarks, dayLabel, WEEKDAYS } from '@/common/calendar';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { weekOf } from './rules';

/**
 * The days are strings such as '2026-03-01', and `marks` is keyed by them. A day without an entry
 * simply has no dot.
 */
interface Props {
  chosen: string;
  marks: DayMarks;
  onChoose: (day: string) => void;
  onOpenCalendar: () => void;
}

/** The week of the chosen day, with a button for the whole month. */
export const WeekStrip = ({ chosen, marks, onChoose, onOpenCalendar }: Props) => (
  <View style={styles.strip}>
    {weekOf(chosen).map((day, weekday) => {
      // `weekOf` starts on Sunday, so the index also selects the name in `WEEKDAYS`, which must
      // start there too. The number comes from the last two characters: '2026-03-01' gives 1.
      const isChosen = day === chosen;
      return (
        <Pressable
          key={day}
          role="button"
          aria-label={dayLabel(day, marks[day])}
          style={[styles.day, isChosen && styles.chosen]}
          onPress={() => onChoose(day)}
        >
          <Text style={[styles.number, isChosen && styles.chosenText]}>{Number(day.slice(-2))}</Text>
          <Text style={[styles.name, isChosen && styles.chosenText]}>{WEEKDAYS[weekday]}</Text>
          <View style={[styles.dot, marks[day]?.marked && styles.marked]} />
        </Pressable>
      );
    })}
    <Pressable role="button" aria-label="月历" style={styles.month} onPress={onOpenCalendar}>
      <Picture name="order.Calendar" size={24} style={styles.white} />
    </Pressable>
  </View>
);

/**
 * An unmarked day keeps its dot, without a colour, so numbers and names stay level across the
 * week. The days share the width that the month button leaves.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.s, paddingBottom: space.m },
  day: { flex: 1, height: 60, alignItems: 'center', justifyContent: 'center', borderRadius: radius.m },
  chosen: { backgroundColor: QKColors.whiteBackground },
  number: { fontSize: 17, fontWeight: '500', color: QKColors.lightText },
  name: { fontSize: 12, lineHeight: 18, color: QKColors.blockBgColorLight },
  chosenText: { color: tone.brand },
  dot: { width: 5, height: 5, borderRadius: radius.round },
  marked: { backgroundColor: tone.gold },
  month: { width: 40, height: 60, alignItems: 'center', justifyContent: 'center' },
  white: { tintColor: QKColors.lightText },
});
