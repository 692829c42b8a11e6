import { useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { QUICK_BAR_HEIGHT as HEIGHT } from './QuickBar';

/** The header doesn't change until most of the quick bar is scrolled away. */
const HOLDS_UNTIL = 82;
const HALF = 51;
const SETTLES_AFTER_MS = 300;

const opacityAt = (offset: number) => (offset <= HOLDS_UNTIL ? 1 : (HEIGHT - Math.min(offset, HEIGHT)) / HEIGHT);

/** Replaces the quick bar by small icons in the header as it is scrolled away. The page never rests in between. */
export function useCollapsingHeader() {
  const page = useRef<ScrollView>(null);
  const offset = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [opacity, setOpacity] = useState(1);
  useEffect(() => () => clearTimeout(timer.current), []);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y;
    setOpacity(opacityAt(offset.current));
  };
  const settle = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      if (offset.current <= 0 || offset.current > HEIGHT) return;
      page.current?.scrollTo({ y: offset.current > HALF ? HEIGHT : 0, animated: true });
    }, SETTLES_AFTER_MS);
  };
  // Both events, since browsers have no `onScrollEndDrag`.
  return { opacity, scroll: { ref: page, onScroll, onScrollEndDrag: settle, onTouchEnd: settle } };
}
