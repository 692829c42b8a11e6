import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { PagedList } from './usePagedList';

/** Scroll events closer together than this belong to the same scroll. */
const SAME_SCROLL_MS = 300;

/**
 * A scroll handler: if the next page failed to load, the next scroll requests it again when less than `screensAhead`
 * visible heights are left below. A scroll does so at most once.
 */
export function useScrollRetry({ next, retry }: Pick<PagedList<unknown>, 'next' | 'retry'>, screensAhead = 0.5) {
  const scroll = useRef({ at: 0, mayRetry: false }).current;
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const failed = next === 'failed';
    if (Date.now() - scroll.at > SAME_SCROLL_MS) scroll.mayRetry = failed;
    scroll.at = Date.now();
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
    if (!failed || !scroll.mayRetry || below >= layoutMeasurement.height * screensAhead) return;
    scroll.mayRetry = false;
    void retry();
  };
}
