/*
 * Draws one lesson as a card that can be tapped, with a boxed figure on the left, the lesson's
 * name, position, state and date beside it, and an arrow at the end. The caller supplies the
 * figure, caption and state, so the same row serves both past lessons with their comment progress
 * and coming ones with their starting time. It keeps no state of its own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Card } from '@/common/controls';
import { grown, QKWHs, radius, space, tone } from '@/common/theme';
import type { TeachRecord } from '@/core/store/teachRecords';
import { formatDateInfo } from '../lessonTime';
import { Arrow, layout, text } from '../parts/look';

interface Props {
  lesson: TeachRecord;
  /** The box on the left: a number above its caption. */
  figure: string;
  caption: string;
  /**
   * Stands at the end of the position's line and may be left out.
   */
  state?: ReactNode;
  onPress: () => void;
}

/** On the smallest phones the date only fits on one line if all spacing is reduced. */
const narrow = QKWHs.width_window < 360;

/**
 * A long position shrinks and is cut to one line, so it can't push the state off the row.
 */
export const LessonRow = ({ lesson, figure, caption, state, onPress }: Props) => (
  <Card style={styles.card} onPress={onPress}>
    <View style={[layout.row, narrow && styles.place]}>
      <View style={styles.box}>
        <Text style={styles.figure}>{figure}</Text>
        <Text style={styles.caption} numberOfLines={1}>
          {caption}
        </Text>
      </View>
      <View style={layout.rest}>
        <Text style={text.name} numberOfLines={1}>
          {lesson.teach_name}
        </Text>
        <View style={[layout.row, styles.place]}>
          <Text style={[text.beside, styles.position]} numberOfLines={1}>
            {lesson.position}
          </Text>
          <View>{state}</View>
        </View>
        <Text style={[text.faint, narrow && styles.small]}>{formatDateInfo(lesson)}</Text>
      </View>
      <Arrow />
    </View>
  </Card>
);

/**
 * In a window narrower than 360 the box starts from 54 instead of 62 before `grown` is applied; at
 * exactly 360 it still starts from 62.
 */
const styles = StyleSheet.create({
  card: { padding: space.m },
  box: {
    width: grown(narrow ? 54 : 62),
    height: grown(narrow ? 54 : 62),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.m,
    backgroundColor: tone.brandSoft,
  },
  figure: { fontSize: 17, fontWeight: '600', color: tone.brand },
  caption: { fontSize: 12, color: tone.brand },
  place: { gap: space.s },
  small: { fontSize: 12 },
  position: { flexShrink: 1 },
});
