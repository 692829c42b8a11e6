/*
 * Runs one animated value from 0 to 1 in a loop and maps it to an angle.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

/** Rotates its content once every `every` milliseconds while `on`. */
export function Turning({ every, on = true, children }: { every: number; on?: boolean; children: ReactNode }) {
  // Kept in state so that renders share one value and don't interrupt the rotation.
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!on) return;
    // A stopped loop leaves the content at its last angle, so the next one begins upright again.
    turn.setValue(0);
    const useNativeDriver = Platform.OS !== 'web';
    const round = Animated.timing(turn, { toValue: 1, duration: every, easing: Easing.linear, useNativeDriver });
    const loop = Animated.loop(round);
    loop.start();
    return () => loop.stop();
  }, [every, on, turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>;
}
