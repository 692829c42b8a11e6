import { type ReactElement, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** By then, new content is laid out, and its height is known. */
const LAID_OUT_MS = 100;

/** Scroll events closer together than this belong to the same scroll. */
const SAME_SCROLL_MS = 300;

/** `mayRetry` is true once per scroll: a request that has failed is then sent again, but not for every scroll event. */
type OnEnd = (mayRetry: boolean) => unknown;

/**
 * Handlers for a scroll view that call `onEnd`, such as a list's `more`, whenever its end is at most `screensAhead`
 * visible heights away: after each scroll, each change of height, and each render of the component that calls this.
 */
export function useEndNear(onEnd: OnEnd, screensAhead: number) {
  return useEnd(onEnd, screensAhead).handlers;
}

/**
 * The same for a FlatList, whose own `onEndReached` comes only once per height: a list that is busy at that moment
 * would end there. Pass `onLayout` to the view around it, and render `mark` with its last row.
 */
export function useListEnd(onEnd: OnEnd, screensAhead: number) {
  // Rows are rendered bit by bit. Until the last one is, the height doesn't say how much is left.
  const shown = useRef(false);
  const { handlers, lookAgain } = useEnd((mayRetry) => shown.current && onEnd(mayRetry), screensAhead);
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

function useEnd(onEnd: OnEnd, screensAhead: number) {
  const newestEnd = useRef(onEnd);
  newestEnd.current = onEnd;
  const [{ handlers, lookAgain, cancel }] = useState(() => {
    const view = { offset: 0, visible: 0, height: Infinity };
    const isNear = () => view.visible > 0 && view.offset + view.visible * (1 + screensAhead) >= view.height;
    const look = () => isNear() && newestEnd.current(false);

    let timer: ReturnType<typeof setTimeout>;
    const cancel = () => clearTimeout(timer);
    const lookAgain = () => {
      cancel();
      timer = setTimeout(look, LAID_OUT_MS);
    };

    const scroll = { lastEvent: 0, hasReachedEnd: false };
    const handlers = {
      scrollEventThrottle: 50,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        view.visible = nativeEvent.layout.height;
        look();
      },
      onContentSizeChange: (_width: number, height: number) => {
        view.height = height;
        look();
      },
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
        Object.assign(view, { offset: contentOffset.y, visible: layoutMeasurement.height, height: contentSize.height });
        if (Date.now() - scroll.lastEvent > SAME_SCROLL_MS) scroll.hasReachedEnd = false;
        scroll.lastEvent = Date.now();
        if (!isNear()) return;
        newestEnd.current(!scroll.hasReachedEnd);
        scroll.hasReachedEnd = true;
      },
    };
    return { handlers, lookAgain, cancel };
  });
  // Without dependencies: whatever changed, it may have done so without changing the height.
  useEffect(() => {
    lookAgain();
    return cancel;
  });
  return { handlers, lookAgain };
}
