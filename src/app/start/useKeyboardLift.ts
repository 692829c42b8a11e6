/*
 * Moves a form up by a fixed distance, not by the measured height of the keyboard, and back to 0
 * when the keyboard closes.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';
import { isIPhoneX, QKWHs } from '@/common/theme';
import { onKeyboardHidden, onKeyboardShown } from '@/platform/keyboard';

const isSmall = QKWHs.height_window < 667;
/**
 * On iOS 190 in a window lower than 667, otherwise 220; elsewhere 160 or 200.
 */
const elsewhere = Platform.OS === 'ios' ? (isSmall ? 190 : 220) : isSmall ? 160 : 200;

/** A style that moves a form up while the keyboard is open. */
export function useKeyboardLift(onIPhoneX: number) {
  // The initialiser runs once, so rerenders go on animating the same value.
  const [offset] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const moveTo = (toValue: number) => () =>
      Animated.timing(offset, {
        toValue,
        duration: 400,
        easing: Easing.linear,
        useNativeDriver: Platform.OS !== 'web',
      }).start();
    const ends = [onKeyboardShown(moveTo(-(isIPhoneX ? onIPhoneX : elsewhere))), onKeyboardHidden(moveTo(0))];
    return () => {
      for (const end of ends) end();
    };
  }, [offset, onIPhoneX]);
  return { transform: [{ translateY: offset }] };
}
