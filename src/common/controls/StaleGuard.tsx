import { createContext, type ReactNode, use, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { topLayer, watchLayers } from '@/common/dialog/layers';
import { shownToast, toastShort } from '@/common/dialog/Toast';
import { useNavigationIfAny } from '@/common/navigation/context';
import { QKI18n } from '@/core/text';

/** Whether data on the screen is older than the last save. `usePagedList` and `useLoaded` provide it. */
export interface LoadState {
  /** Something was saved since the data was loaded, or it is a stored copy that is shown until the first load. */
  outdated: boolean;
  loading: boolean;
  /** Why the last load failed. */
  message?: string;
  /** Loads again. Must set `loading` synchronously. */
  retry: () => unknown;
}

type Stale = Omit<LoadState, 'outdated'> & {
  /** The row has no key, so it may show another record after the reload: the press is dropped. */
  unkeyed?: boolean;
};

const StaleContext = createContext<Stale | undefined>(undefined);

/** A press that has waited this long for a reload is dropped. */
const TIMEOUT_MS = 10_000;

/** Only the latest press waits. */
let dropWaiting: (() => void) | undefined;

/** Drops the press that waits for a reload, for example when the user scrolls on. */
export const dropWaitingPress = () => dropWaiting?.();

interface Props {
  of: LoadState;
  unkeyed?: boolean;
  children: ReactNode;
}

/**
 * Prevents buttons inside from working with outdated data: a form that starts from an old copy would undo the last
 * save. While the data is outdated, a press waits for the reload, and then runs the new `onPress`. The rows of a
 * `PagedListView` are wrapped already. Wrap what a screen shows of `useLoaded`:
 *
 *     <StaleGuard of={visits}>{visits.reply?.rows.map((visit) => <VisitRow key={visit.id} ... />)}</StaleGuard>
 */
export function StaleGuard({ of: { outdated, loading, message, retry }, unkeyed, children }: Props) {
  const stale = useMemo(
    () => (outdated ? { loading, message, retry, unkeyed } : undefined),
    [outdated, loading, message, retry, unkeyed],
  );
  return <StaleContext value={stale}>{children}</StaleContext>;
}

type Press<Event> = ((event: Event) => void) | null;

/**
 * Makes the `onPress` of a custom button wait as described at `StaleGuard`. The second value is true while a press
 * waits. `Tap`, `QKButton` and the other controls have this built in.
 */
export function useFreshPress<Event>(onPress?: Press<Event>) {
  const stale = use(StaleContext);
  const screen = useNavigationIfAny();
  const [waiting, setWaiting] = useState<{ event: Event }>();
  const sawLoading = useRef(false);
  const newest = useEffectEvent((event: Event) => onPress?.(event));

  // Another press, or anything that covers the screen, drops the one that waits.
  useEffect(() => {
    if (!waiting) return;
    const drop = () => setWaiting(undefined);
    dropWaiting?.();
    dropWaiting = drop;
    const top = topLayer();
    const stopWatching = watchLayers(() => topLayer() !== top && drop());
    const listener = screen?.addListener('willBlur', drop);
    const timer = setTimeout(() => {
      drop();
      toastShort(QKI18n.get('NetRequestFailed'));
    }, TIMEOUT_MS);
    return () => {
      clearTimeout(timer);
      stopWatching();
      listener?.remove();
      if (dropWaiting === drop) dropWaiting = undefined;
    };
  }, [waiting, screen]);

  const isFresh = !stale;
  const failure = stale && !stale.loading ? (stale.message ?? '') : undefined;
  const { unkeyed } = stale ?? {};
  useEffect(() => {
    if (!waiting) return;
    if (failure === undefined) sawLoading.current = true;
    if (isFresh) newest(waiting.event);
    // In a header the retry that the press has begun shows a moment later: until then the old failure means nothing.
    else if (failure === undefined || !sawLoading.current) return;
    // If the save failed for the same reason, its toast says so already.
    else if (failure && !shownToast()?.content.startsWith(failure)) toastShort(failure);
    setWaiting(undefined);
  }, [waiting, isFresh, failure]);

  const press = (event: Event) => {
    if (!stale) return onPress?.(event);
    sawLoading.current = stale.loading;
    if (!stale.loading) stale.retry();
    if (unkeyed) toastShort('请稍等...');
    else setWaiting({ event });
  };
  return [onPress && press, Boolean(waiting)] as const;
}
