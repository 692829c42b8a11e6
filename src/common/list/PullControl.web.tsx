import { type ReactElement, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { QKColors, tone } from '@/common/theme';
import type { PullControlProps } from './PullControl';
import { watchPull } from './watchPull';

/** How far the spinner must be pulled to refresh, and where it stays meanwhile. */
const REST = 48;
const DISC = 36;

// The scroll view passes its content as the child.
type Props = PullControlProps & { children?: ReactElement; style?: StyleProp<ViewStyle> };

/** Browsers have no pull to refresh: dragging down at the top, by finger or mouse, shows a spinner as on phones. */
export function PullControl({ refreshing, onRefresh, children, style }: Props) {
  const frame = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  const release = useEffectEvent((distance: number) => {
    setPulled(0);
    if (distance >= REST && !refreshing) onRefresh();
  });
  useEffect(
    () => watchPull(frame.current as unknown as HTMLElement, { onMove: setPulled, onEnd: (at) => release(at) }),
    [],
  );

  const distance = refreshing ? REST : pulled;
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {children}
      {distance > 0 && (
        <View
          pointerEvents="none"
          style={[styles.disc, { transform: [{ translateY: distance - DISC }, { rotate: `${pulled * 4}deg` }] }]}
        >
          <ActivityIndicator
            size={18}
            color={tone.brand}
            animating={refreshing}
            hidesWhenStopped={false}
            accessibilityLabel="正在刷新"
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  disc: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: QKColors.whiteBackground,
    boxShadow: '0 1px 5px rgba(0,0,0,0.25)',
  },
});
