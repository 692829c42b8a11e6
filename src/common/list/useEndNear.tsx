import { type ReactElement, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** By then, new content is laid out, and its height is known. */
const LAID_OUT_MS = 100;

/**
 * Handlers for a scroll view that call `onEnd` whenever its end is at most `screensAhead` visible heights away: after
 * each scroll, each change of height, and each render of the component that calls this.
 */
export function useEndNear(onEnd: () => void, screensAhead: number) {
  return useEnd(onEnd, screensAhead).handlers;
}

/**
 * The same for a FlatList, whose own `onEndReached` comes only once per height: a list that is busy at that moment
 * would end there. Pass `onLayout` to the view around it, and render `mark` with its last row.
 */
export function useListEnd(onEnd: () => void, screensAhead: number) {
  // Rows are rendered bit by bit. Until the last one is, the height doesn't say how much is left.
  const shown = useRef(false);
  const { handlers, lookAgain } = useEnd(() => shown.current && onEnd(), screensAhead);
  const { onLayout, ...scrolling } = handlers;
  const [mark] = useState<ReactElement>(() => {
    const show = () => {
      shown.current = true;
      lookAgain();
      return () => {
        shown.current = false;
      };
    };
    return <OnShow effect={show} />;
  });
  return { onLayout, scrolling, mark };
}

function OnShow({ effect }: { effect: () => () => void }) {
  useEffect(effect, [effect]);
  return null;
}

function useEnd(onEnd: () => unknown, screensAhead: number) {
  const newestEnd = useRef(onEnd);
  newestEnd.current = onEnd;
  const [{ look, lookAgain, cancel }] = useState(() => {
    const view = { offset: 0, visible: 0, height: Infinity };
    let timer: ReturnType<typeof setTimeout>;
    const look = (changes?: Partial<typeof view>) => {
      const { offset, visible, height } = Object.assign(view, changes);
      if (visible && offset + visible * (1 + screensAhead) >= height) newestEnd.current();
    };
    const cancel = () => clearTimeout(timer);
    const lookAgain = () => {
      cancel();
      timer = setTimeout(look, LAID_OUT_MS);
    };
    return { look, lookAgain, cancel };
  });
  // Without dependencies: whatever changed, it may have done so without changing the height.
  useEffect(() => {
    lookAgain();
    return cancel;
  });

  const handlers = {
    scrollEventThrottle: 50,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => look({ visible: nativeEvent.layout.height }),
    onContentSizeChange: (_width: number, height: number) => look({ height }),
    onScroll: ({
      nativeEvent: { contentOffset, layoutMeasurement, contentSize },
    }: NativeSyntheticEvent<NativeScrollEvent>) =>
      look({ offset: contentOffset.y, visible: layoutMeasurement.height, height: contentSize.height }),
  };
  return { handlers, lookAgain };
}
