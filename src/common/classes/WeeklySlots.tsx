/*
 * Lists weekly time slots in a framed panel under a heading row that adds one, or shows a hint
 * while there are none. It keeps no list of its own: the buttons only call back, and the rows
 * change when the owner passes new `slots`. Rows are told apart by position alone, from the key to
 * the removal.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FieldFrame } from '@/common/form';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import type { WeeklySlot } from './lessonTimes';

interface Props {
  slots: WeeklySlot[];
  onAdd: () => void;
  /**
   * Gets the place in `slots`, counted from 0: the button of the second row gives 1. The owner
   * must remove by that place, because comparing times would also take out an equal slot.
   */
  onRemove: (index: number) => void;
}

/** The weekly times of a class, each with a button that removes it. */
export const WeeklySlots = ({ slots, onAdd, onRemove }: Props) => (
  <FieldFrame required>
    <Pressable
      role="button"
      aria-label="添加上课时间段"
      hitSlop={{ top: 10, bottom: 6 }}
      style={({ pressed }) => [styles.head, pressed && styles.pressed]}
      onPress={onAdd}
    >
      <Text style={styles.title}>上课时间段</Text>
      <Picture name="icons.small_add" size={22} />
    </Pressable>
    <View style={styles.panel}>
      {slots.length === 0 && <Text style={styles.none}>您还未设置上课时间段</Text>}
      {slots.map(({ week, start, end }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same time may stand there twice
        <View key={index} style={[styles.slot, index > 0 && styles.line]}>
          <Text style={styles.time}>{`${week} ${start}~${end}`}</Text>
          <Pressable
            role="button"
            aria-label={`删除 ${week} ${start}`}
            style={styles.remove}
            onPress={() => onRemove(index)}
          >
            <Picture name="icons.small_delete" size={20} />
          </Pressable>
        </View>
      ))}
    </View>
  </FieldFrame>
);

/**
 * `line` goes on each row but the first, where the border of `panel` already separates. `time`
 * takes the free width and so keeps the remove buttons at the right edge.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: space.s },
  pressed: { opacity: 0.6 },
  title: { fontSize: 13, lineHeight: 18, color: QKColors.default },
  // A `FieldGroup` covers the last line of its last field with a white one, which must not hide this border.
  panel: { marginBottom: 2, borderWidth: 0.7, borderColor: QKColors.splitlineColor, borderRadius: radius.s },
  none: { padding: space.m, fontSize: 14, color: tone.placeholder },
  slot: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingLeft: space.m },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor },
  time: { flex: 1, fontSize: 15, color: QKColors.default_color },
  remove: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
