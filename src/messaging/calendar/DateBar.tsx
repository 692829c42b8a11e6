/*
 * Draws the bar above the calendar, with steps by day and month, the date itself and the switch to
 * one's own schedules. It keeps no state: the parent passes the day and both flags, and each tap
 * only reports back through a callback. The bar therefore changes only when the parent renders it
 * with new values.
 */
import { StyleSheet, Text, View } from 'react-native';
import { addMonths, dateOf } from '@/common/calendar';
import { Tap } from '@/common/controls';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import { addDate, dateFormat } from '@/core/utils/dates';
import { look } from '../parts/look';

interface Props {
  day: string;
  isSelf: boolean;
  isGridHidden: boolean;
  onToday: () => void;
  /**
   * Receives the day to go to, not a distance.
   */
  onStep: (day: string) => void;
  onDatePress: () => void;
  onSwitchView: () => void;
}

export function DateBar({ day, isSelf, isGridHidden, onToday, onStep, onDatePress, onSwitchView }: Props) {
  // The target is worked out while rendering. For 5 March 2026 the day arrows carry 4 and 6 March,
  // and a tap just hands that value to onStep.
  const arrow = (label: string, picture: PictureName, to: string) => (
    <Tap aria-label={label} style={styles.arrow} onPress={() => onStep(to)}>
      <Picture name={picture} size={14} />
    </Tap>
  );
  return (
    <View style={styles.bar}>
      <Tap hitSlop={8} style={styles.word} onPress={onToday}>
        <Text style={look.action}>今天</Text>
      </Tap>
      {arrow('上个月', 'office.monthBack', addMonths(day, -1))}
      {arrow('前一天', 'icons.arrowLeft', addDate(day, -1))}
      <Tap
        hitSlop={{ top: 8, bottom: 8 }}
        aria-expanded={!isGridHidden}
        style={[styles.word, isGridHidden && styles.framed]}
        onPress={onDatePress}
      >
        <Text style={styles.date}>{dateFormat(dateOf(day), 'yyyy年MM月dd日')}</Text>
      </Tap>
      {arrow('后一天', 'icons.arrowRight', addDate(day, 1))}
      {arrow('下个月', 'office.monthOn', addMonths(day, 1))}
      <Tap
        role="switch"
        aria-checked={isSelf}
        hitSlop={8}
        style={[styles.word, isSelf && styles.framed]}
        onPress={onSwitchView}
      >
        <Text style={isSelf ? look.action : look.beside}>我的</Text>
      </Tap>
    </View>
  );
}

/**
 * Each word has a transparent border of the same width as the frame, so framing it changes only
 * the colour and nothing in the bar moves.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.s,
    backgroundColor: QKColors.whiteBackground,
  },
  arrow: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
  word: {
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.m,
  },
  framed: { borderColor: tone.brand },
  date: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: QKColors.default_color },
});
