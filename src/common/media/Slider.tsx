/*
 * Turns touches, arrow keys and screen reader actions into values between 0 and `max`, and reports
 * them through `onChange`. The owner keeps the value. During a drag the slider shows its own copy,
 * so the thumb stays under the finger even if the owner's value lags behind or moves on by itself.
 */
import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewProps } from 'react-native';
import { Picture } from '@/common/theme';

interface Props {
  value: number;
  max: number;
  /**
   * Called on each move of a drag, not just at its end, so it should be cheap.
   */
  onChange: (value: number) => void;
  label: string;
  /** The step of an arrow key or a screen reader. */
  step?: number;
  /** Called when the user starts and stops dragging. */
  onHold?: (isHeld: boolean) => void;
}

const PLAYED = '#00c06d';
const REST = '#999999';
const THUMB = 16;

/** A slider, for example for the position in a video. Works by finger, mouse and arrow keys. */
export function Slider({ value, max, onChange, label, step = 5, onHold }: Props) {
  // Stays 0 until the first layout. Touches are refused until then, because positions are divided
  // by it.
  const [width, setWidth] = useState(0);
  // The dragged value, or undefined when nobody drags.
  const [held, setHeld] = useState<number>();
  const start = useRef({ value: 0, pageX: 0 });
  const within = (wanted: number) => Math.min(max, Math.max(0, wanted));
  const move = (wanted: number) => {
    setHeld(within(wanted));
    onChange(within(wanted));
  };
  // Runs when a drag ends and also when the system takes it away, so `onHold(true)` is followed by
  // `onHold(false)` in both cases.
  const release = () => {
    setHeld(undefined);
    onHold?.(false);
  };
  const shown = held ?? value;
  // A `max` of 0, as before a video has loaded, gives 0 instead of a division by zero. For 90 of
  // 120 it's 0.75, which puts the thumb at 150 in a width of 216.
  const part = max > 0 ? within(shown) / max : 0;

  const keys = {
    tabIndex: 0,
    onKeyDown: ({ key }: { key: string }) => {
      const by = { ArrowLeft: -step, ArrowRight: step }[key];
      if (by) onChange(within(value + by));
    },
  } as ViewProps;

  return (
    <View
      {...keys}
      role="slider"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={Math.round(max)}
      aria-valuenow={Math.round(shown)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        onChange(within(value + (nativeEvent.actionName === 'increment' ? step : -step)))
      }
      style={styles.touch}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => max > 0 && width > 0}
      onMoveShouldSetResponder={() => max > 0 && width > 0}
      // Otherwise a list around it would take over the gesture.
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent }: GestureResponderEvent) => {
        // A touch at 50 in a width of 200 with a `max` of 120 gives 30. Moves are then measured
        // from this start by `pageX`: 20 further right adds 12, so 42.
        const touched = (nativeEvent.locationX / width) * max;
        start.current = { value: touched, pageX: nativeEvent.pageX };
        onHold?.(true);
        move(touched);
      }}
      onResponderMove={({ nativeEvent }) =>
        move(start.current.value + ((nativeEvent.pageX - start.current.pageX) / width) * max)
      }
      onResponderRelease={release}
      onResponderTerminate={release}
    >
      <View style={styles.track} pointerEvents="none">
        <View style={[styles.played, { width: `${part * 100}%` }]} />
      </View>
      <View style={[styles.thumb, { left: part * Math.max(0, width - THUMB) }]} pointerEvents="none">
        <Picture name="player.icon_control_slider" size={THUMB} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  touch: { flex: 1, height: 44, justifyContent: 'center' },
  track: { height: 3, borderRadius: 2, overflow: 'hidden', backgroundColor: REST },
  played: { height: '100%', backgroundColor: PLAYED },
  thumb: { position: 'absolute', borderRadius: THUMB / 2, boxShadow: '0 0 3px rgba(0,0,0,0.4)' },
});
