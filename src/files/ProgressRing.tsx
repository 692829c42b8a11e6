/*
 * Draws a ring around its children from two half circles, each turned inside a window that shows
 * one side of the ring.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { QKColors, tone } from '@/common/theme';

const SIZE = 40;
const LINE = 4;

/** One half of the ring: a half circle, rotated by `degrees` into a view that clips it. */
const Half = ({ side, degrees }: { side: 'right' | 'left'; degrees: number }) => (
  <View style={[styles.window, { [side]: 0 }]}>
    <View
      style={[styles.arc, { [side]: 0, transform: [{ rotate: `${(side === 'right' ? -135 : 45) + degrees}deg` }] }]}
    />
  </View>
);

/** A progress ring that fills clockwise from the top. */
export function ProgressRing({ percent, children }: { percent: number; children: ReactNode }) {
  // Values outside 0 to 100 are clamped, and each percent is 3.6 degrees. 75 gives 270: the right
  // half turns by 180 and is full, the left one by 90 and is half filled.
  const degrees = Math.min(100, Math.max(0, percent)) * 3.6;
  return (
    <View style={styles.frame}>
      <View style={styles.track} />
      {degrees > 0 && <Half side="right" degrees={Math.min(degrees, 180)} />}
      {degrees > 180 && <Half side="left" degrees={degrees - 180} />}
      {children}
    </View>
  );
}

const ring = { position: 'absolute', width: SIZE, height: SIZE, borderRadius: SIZE / 2, borderWidth: LINE } as const;

/**
 * `arc` colours only the top and right borders, which span -45 to 135 degrees clockwise from the
 * top. Hence the starting angles in `Half`: -135 hides the arc left of the right window, 45 hides
 * it right of the left window.
 */
const styles = StyleSheet.create({
  frame: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  track: { ...ring, borderColor: QKColors.splitlineColor },
  window: { position: 'absolute', top: 0, width: SIZE / 2, height: SIZE, overflow: 'hidden' },
  arc: { ...ring, borderColor: 'transparent', borderTopColor: tone.brand, borderRightColor: tone.brand },
});
