import { createContext, type ReactNode, use, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { topLayer, watchLayers } from '@/common/dialog/layers';
import { shownToast, toastShort } from '@/common/dialog/Toast';
import { useNewDay } from '@/common/hooks/useToday';
import { useNavigationIfAny } from '@/common/navigation/context';

/** Whether data on the screen is older than the last save. `usePagedList` and `useLoaded` provide it. */
export interface LoadState {
  /** Something was saved since the data was loaded, or it is a stored copy that is shown until the first load. */
  outdated: boolean;
  loading: boolean;
  /** Why the last load failed. */
  message?: string;
  /** Loads again. Must set `loading` synchronously. */
  retry: () => unknown;
  /** Called when the next day begins, since others may have changed the data. Absent for lists, which do so themselves. */
  renew?: () => unknown;
}

type Stale = Omit<LoadState, 'outdated' | 'renew'> & {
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
export function StaleGuard({ of: { outdated, loading, message, retry, renew }, unkeyed, children }: Props) {
  const stale = useMemo(
    () => (outdated ? { loading, message, retry, unkeyed } : undefined),
    [outdated, loading, message, retry, unkeyed],
  );
  return (
    <StaleContext value={stale}>
      {renew && <Daily renew={renew} />}
      {children}
    </StaleContext>
  );
}

function Daily({ renew }: { renew: () => unknown }) {
  useNewDay(renew);
  return null;
}

/** Calls back when anything on the page scrolls. Browser only. */
function watchScroll(listener: () => void) {
  document.addEventListener('scroll', listener, true);
  return () => document.removeEventListener('scroll', listener, true);
}

type Press<Event> = ((event: Event) => void) | null;

const runAnytime = new WeakSet<object>();

/**
 * Marks an `onPress` that leads to no form, so that it runs at once with outdated data too, and offline: it calls a
 * number, shows something, or opens a page that loads the record itself.
 *
 *     <Tap onPress={anytime(() => RenderCopyTelButton(phone))}>
 *
 * The mark belongs to this very function. A component that wraps it in another one must mark that one again.
 */
export function anytime<Handler extends (...args: never[]) => unknown>(onPress: Handler) {
  runAnytime.add(onPress);
  return onPress;
}

/**
 * Makes the `onPress` of a custom button wait as described at `StaleGuard`, unless it is marked with `anytime`. The
 * second value is true while a press waits. `Tap`, `QKButton` and the other controls have this built in.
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
    // In a browser, lists don't report the beginning of a scroll.
    const stopScrollWatch = Platform.OS === 'web' ? watchScroll(drop) : undefined;
    const timer = setTimeout(() => {
      drop();
      // The request may still succeed.
      toastShort('加载较慢，请稍后再试');
    }, TIMEOUT_MS);
    return () => {
      clearTimeout(timer);
      stopWatching();
      listener?.remove();
      stopScrollWatch?.();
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
    if (!stale || (onPress && runAnytime.has(onPress))) return onPress?.(event);
    sawLoading.current = stale.loading;
    if (!stale.loading) stale.retry();
    if (unkeyed) toastShort('请稍等...');
    else setWaiting({ event });
  };
  return [onPress && press, Boolean(waiting)] as const;
}
