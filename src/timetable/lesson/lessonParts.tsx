/*
 * Holds the pieces that the lesson screens share: the lesson's heading block, the student chips,
 * the messages in place of rows and the featured star. None of them keeps state; what they show
 * and whether they can be pressed follows from their props. Leaving out a handler turns a chip or
 * star into plain display, which is how the read-only screens use them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Card, Tap } from '@/common/controls';
import { EmptyPicture, FailedFooter, LoadingFooter } from '@/common/list';
import { QKColors, radius, space, tone } from '@/common/theme';
import { placeOf, type TeacherScheduleLesson, timeOf } from './lesson';

/** The data of a lesson, with details about its students below. */
export const LessonBlock = ({
  title,
  lesson,
  children,
}: {
  title: string;
  lesson: TeacherScheduleLesson;
  /**
   * Placed below the lesson's data in the same card.
   */
  children: ReactNode;
}) => (
  <Card title={title}>
    <View style={styles.lesson}>
      <Text style={styles.className} numberOfLines={1}>
        {lesson.class_name}
      </Text>
      <Text style={styles.quiet} numberOfLines={1}>
        {placeOf(lesson)}
      </Text>
      <Text style={styles.quiet}>{`${lesson.teacher_name ?? ''}\u3000${timeOf(lesson)}`}</Text>
    </View>
    {children}
  </Card>
);

/**
 * One student's chip, with its text already composed by the screen.
 */
interface Chip {
  /**
   * Has to be unique among the chips; the screens use the StudentID.
   */
  key: string;
  text: string;
  /** The teacher still has to do something for this student. */
  highlighted?: boolean;
  /**
   * Without it the chip is disabled and has no button role, so a screen reader doesn't announce it
   * as something to press.
   */
  onPress?: () => void;
}

/**
 * An empty list gives false, which renders nothing, so no empty row takes up a gap in the card.
 */
export const StudentChips = ({ chips }: { chips: Chip[] }) =>
  chips.length > 0 && (
    <View style={styles.chips}>
      {chips.map(({ key, text, highlighted, onPress }) => (
        <Tap
          key={key}
          role={onPress && 'button'}
          disabled={!onPress}
          hitSlop={4}
          style={[styles.chip, highlighted && styles.highlighted]}
          onPress={onPress}
        >
          <Text style={[styles.chipText, highlighted && styles.highlightedText]}>{text}</Text>
        </Tap>
      ))}
    </View>
  );

/**
 * The message for a place without data, also usable where nothing was loaded, as for a lesson's
 * pictures.
 */
export const Nothing = ({ text }: { text: string }) => (
  <EmptyPicture>
    <Text style={styles.nothing}>{text}</Text>
  </EmptyPicture>
);

/**
 * What Pending needs from a list. The objects from the student hooks are passed in directly.
 */
interface PendingProps {
  load: { loading: boolean; failed: boolean; reload: () => void };
  /** The message for a loaded list without rows. Without it nothing is shown then. */
  empty?: string;
}

/** Shown instead of rows: loading, failed with a retry, or empty. */
export function Pending({ load, empty }: PendingProps) {
  // Loading is checked before failure, so a retry shows progress even if the failed flag is still
  // set.
  if (load.loading) return <LoadingFooter text="加载中" />;
  if (load.failed) return <FailedFooter text="加载失败，点击重新加载" onPress={load.reload} />;
  // Reached when loading has ended without failure. Whether there are rows isn't checked here: the
  // caller must render this just when it has none or the load failed.
  return !!empty && <Nothing text={empty} />;
}

/** The star of a featured picture, in the corner of its tile. */
export function FeaturedMark({ essence, onPress }: { essence?: boolean; onPress?: () => void }) {
  // An absent essence looks the same as false: an outlined star.
  const star = <Text style={[styles.star, essence && styles.gold]}>{essence ? '★' : '☆'}</Text>;
  // Without a handler the mark ignores touches, so a press on that corner reaches the picture
  // below and opens its preview.
  if (!onPress) return <View style={[styles.mark, styles.untouchable]}>{star}</View>;
  return (
    <Tap role="checkbox" aria-label="精选" aria-checked={!!essence} style={styles.mark} onPress={onPress}>
      {star}
    </Tap>
  );
}

/**
 * The star's background is a circle: 22 wide with a line height of 22 and a radius of 11, so these
 * three have to change together.
 */
const styles = StyleSheet.create({
  lesson: {
    gap: 2,
    paddingTop: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  className: { fontSize: 15, lineHeight: 22, color: QKColors.default_color },
  quiet: { fontSize: 13, lineHeight: 20, color: tone.placeholder },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  chip: {
    maxWidth: '100%',
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: radius.s,
    borderWidth: 1,
    borderColor: tone.field,
    backgroundColor: tone.field,
  },
  highlighted: { borderColor: tone.brand, backgroundColor: tone.brandSoft },
  chipText: { fontSize: 14, color: QKColors.default },
  highlightedText: { color: tone.brand },
  nothing: { marginBottom: space.m, fontSize: 14, color: tone.placeholder },
  mark: { position: 'absolute', left: 0, bottom: 0, padding: space.xs, paddingTop: space.s, paddingRight: space.s },
  untouchable: { pointerEvents: 'none' },
  star: {
    width: 22,
    overflow: 'hidden',
    borderRadius: 11,
    fontSize: 14,
    lineHeight: 22,
    textAlign: 'center',
    color: QKColors.splitlineColor,
    backgroundColor: tone.notice,
  },
  gold: { color: QKColors.progress },
});
