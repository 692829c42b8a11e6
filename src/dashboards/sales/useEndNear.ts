import { useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Handlers for a scroll view that call `onEnd` whenever its end is at most `screensAhead` visible heights away: also
 * when the content is too short to be scrolled at all.
 */
export function useEndNear(onEnd: () => void, screensAhead: number) {
  const view = useRef({ offset: 0, visible: 0, content: Infinity });
  const note = (changes: Partial<typeof view.current>) => {
    const { offset, visible, content } = Object.assign(view.current, changes);
    if (visible && offset + visible * (1 + screensAhead) >= content) onEnd();
  };
  return {
    scrollEventThrottle: 50,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => note({ visible: nativeEvent.layout.height }),
    onContentSizeChange: (_width: number, content: number) => note({ content }),
    onScroll: ({
      nativeEvent: { contentOffset, layoutMeasurement, contentSize },
    }: NativeSyntheticEvent<NativeScrollEvent>) =>
      note({ offset: contentOffset.y, visible: layoutMeasurement.height, content: contentSize.height }),
  };
}
