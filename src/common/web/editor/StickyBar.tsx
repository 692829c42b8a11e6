import { type ReactNode, use, useEffect, useRef, useState } from 'react';
import { Animated, View } from 'react-native';
import { ScrollWatchers } from '@/common/controls/Page';

export interface StickyBarProps {
  bar: ReactNode;
  children: ReactNode;
}

/** A toolbar that stays at the top of a scrolling form as long as its content is visible. */
export function StickyBar({ bar, children }: StickyBarProps) {
  const watchers = use(ScrollWatchers);
  const frame = useRef<View>(null);
  const barHeight = useRef(0);
  // Without the native driver: presses are matched with the layout, which doesn't know native animations.
  const [translateY] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const follow = (edge: number) =>
      frame.current?.measureInWindow((_x, top, _width, height) =>
        translateY.setValue(Math.max(0, Math.min(edge - top, height - barHeight.current))),
      );
    watchers.add(follow);
    return () => void watchers.delete(follow);
  }, [watchers, translateY]);
  return (
    <View ref={frame} collapsable={false}>
      <Animated.View
        style={{ zIndex: 1, transform: [{ translateY }] }}
        onLayout={({ nativeEvent }) => {
          barHeight.current = nativeEvent.layout.height;
        }}
      >
        {bar}
      </Animated.View>
      {children}
    </View>
  );
}
