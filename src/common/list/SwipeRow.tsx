import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, PanResponder, Platform, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { QKColors, tone } from '@/common/theme';
import { dragged, isSideways, OPEN, staysOpen } from './swipe';

export interface SwipeRowHandle {
  _animateToOpenPosition: () => void;
  _animateToClosedPosition: () => void;
}

interface Props {
  /** Passed to `showWithCallback`. */
  id?: unknown;
  /** Disables swiping. */
  isDisableSlide?: boolean;
  /** Called when a swipe has opened the row, for example to close another one. */
  showWithCallback?: (id: unknown) => void;
  style?: StyleProp<ViewStyle>;
  /** The row itself, and what is behind it, usually a `SwipeAction`. */
  children: [face: ReactNode, actions: ReactNode];
  ref?: Ref<SwipeRowHandle>;
}

/** A list row that can be swiped to the left, by finger or mouse, to reveal an action. */
export function SwipeRow({ id, isDisableSlide = false, showWithCallback, style, children, ref }: Props) {
  const [offset] = useState(() => new Animated.Value(0));
  const at = useRef({ offset: 0, start: 0, isOpen: false, wasDragged: false });
  const settle = (isOpen: boolean) => {
    at.current.isOpen = isOpen;
    at.current.offset = isOpen ? OPEN : 0;
    Animated.spring(offset, { toValue: at.current.offset, useNativeDriver: Platform.OS !== 'web' }).start();
  };
  useImperativeHandle(ref, () => ({
    _animateToOpenPosition: () => settle(true),
    _animateToClosedPosition: () => settle(false),
  }));

  const release = () => {
    const wasOpen = at.current.isOpen;
    const isOpen = staysOpen(wasOpen, at.current.offset);
    settle(isOpen);
    if (isOpen && !wasOpen) showWithCallback?.(id);
  };
  const newest = useRef({ isDisableSlide, release });
  newest.current = { isDisableSlide, release };
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        at.current.wasDragged = false;
        return false;
      },
      onMoveShouldSetPanResponderCapture: (_, moved) => !newest.current.isDisableSlide && isSideways(moved),
      onPanResponderGrant: () => {
        at.current.wasDragged = true;
        at.current.start = at.current.offset;
        offset.stopAnimation();
      },
      onPanResponderMove: (_, { dx }) => {
        at.current.offset = dragged(at.current.start, dx);
        offset.setValue(at.current.offset);
      },
      // Otherwise the list around it would take over the gesture.
      onPanResponderTerminationRequest: () => false,
      onPanResponderRelease: () => newest.current.release(),
      onPanResponderTerminate: () => newest.current.release(),
    }),
  );

  const face = useRef<View>(null);
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    // In a browser, dragging with the mouse ends in a click, which mustn't press the row.
    const element = face.current as unknown as HTMLElement;
    const click = (event: Event) => at.current.wasDragged && event.stopPropagation();
    element.addEventListener('click', click, true);
    return () => element.removeEventListener('click', click, true);
  }, []);

  return (
    <View style={[styles.row, style]}>
      {/* Opens the row when its action gets the keyboard focus. */}
      <View style={styles.actions} onFocus={() => settle(true)} onBlur={() => settle(false)}>
        {children[1]}
      </View>
      <Animated.View ref={face} style={[styles.face, { transform: [{ translateX: offset }] }]} {...panHandlers}>
        {children[0]}
      </Animated.View>
    </View>
  );
}

interface ActionProps {
  title: string;
  /** For screen readers: the row, which they find after this button. */
  about: string;
  onPress: () => void;
}

/** The button behind a `SwipeRow`. */
export const SwipeAction = ({ title, about, onPress }: ActionProps) => (
  <Tap aria-label={`${title} ${about}`} style={styles.action} onPress={onPress}>
    <Text style={styles.title}>{title}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  row: { width: '100%' },
  actions: { ...StyleSheet.absoluteFill, flexDirection: 'row', justifyContent: 'flex-end', overflow: 'hidden' },
  face: {
    backgroundColor: QKColors.whiteBackground,
    // The browser only handles vertical gestures here, so that the row gets the horizontal ones.
    ...(Platform.OS === 'web' && ({ touchAction: 'pan-y', userSelect: 'none' } as object)),
  },
  action: { width: -OPEN, alignItems: 'center', justifyContent: 'center', backgroundColor: tone.danger },
  title: { fontSize: 16, color: QKColors.lightText },
});
