/*
 * Slides between two mounted panels by moving both with one animated `position`, 0 for the first
 * and 1 for the second. A change of `showsSecond` starts the slide, and `moving` keeps both panels
 * displayed until it ends.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import { QKWHs } from '@/common/theme';

interface Props {
  children: [ReactNode, ReactNode];
  showsSecond: boolean;
}

const width = QKWHs.width_window;

/** Two panels side by side, one of them visible. Both keep their input. */
export function SidePanels({ children, showsSecond }: Props) {
  const [position] = useState(() => new Animated.Value(0));
  const [moving, setMoving] = useState(false);
  useEffect(() => {
    setMoving(true);
    const slide = Animated.timing(position, {
      toValue: showsSecond ? 1 : 0,
      duration: 300,
      easing: Easing.linear,
      useNativeDriver: Platform.OS !== 'web',
    });
    slide.start(() => setMoving(false));
    // Stopping also runs the callback of `start`, which clears `moving`. The next effect runs
    // after this cleanup and sets it again, so a reversed slide still shows both panels.
    return () => slide.stop();
  }, [showsSecond, position]);

  const panel = (content: ReactNode, place: 0 | 1) => {
    const isShown = showsSecond === (place === 1);
    // With a width of 400, the first panel goes from 0 to -400 and the second from 400 to 0.
    const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [place * width, (place - 1) * width] });
    // After the animation, hides the other panel from keyboard navigation and password managers.
    const hidden = !isShown && !moving;
    return (
      <Animated.View style={[StyleSheet.absoluteFill, { transform: [{ translateX }] }, hidden && styles.hidden]}>
        {content}
      </Animated.View>
    );
  };
  return (
    <View style={styles.window}>
      {panel(children[0], 0)}
      {panel(children[1], 1)}
    </View>
  );
}

const styles = StyleSheet.create({ window: { flex: 1, overflow: 'hidden' }, hidden: { display: 'none' } });
