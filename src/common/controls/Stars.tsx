/*
 * Draws a score as a row of stars, in two forms that share the drawing of a star. Without
 * `onChange` the row is a single image to screen readers; with it, the stars are radio buttons,
 * and the new score shows only after the parent passes it back as `value`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Picture, space } from '@/common/theme';

interface Props {
  /** 0 or absent: no score yet. */
  value?: number;
  /** Absent: read-only. */
  onChange?: (value: number) => void;
  size?: number;
  /** For screen readers. */
  label?: string;
}

const SCORES = [1, 2, 3, 4, 5];

/** A score of one to five stars. */
export function Stars({ value = 0, onChange, size = onChange ? 24 : 16, label = '' }: Props) {
  // Stars up to the score are yellow: 3 lights the first three, and so does 3.5, as 4 <= 3.5 is
  // false.
  const star = (score: number) => (
    <Picture key={score} name={score <= value ? 'teach.comment_star_yellow' : 'teach.comment_star_gray'} size={size} />
  );
  if (!onChange)
    return (
      <View role="img" aria-label={`${label}${value}星`} style={[styles.row, styles.shown]}>
        {SCORES.map(star)}
      </View>
    );
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {SCORES.map((score) => (
        <Pressable
          key={score}
          role="radio"
          aria-label={`${label}${score}星`}
          aria-checked={score === Number(value)}
          onPress={() => onChange(score)}
          style={styles.choice}
        >
          {star(score)}
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  shown: { gap: space.xs },
  choice: { minHeight: 44, paddingHorizontal: 5, justifyContent: 'center' },
});
