import { NavigationContext } from '@react-navigation/native';
import { createContext, type ReactNode, use, useEffect, useEffectEvent, useMemo, useState } from 'react';
import { topLayer, watchLayers } from '@/common/dialog/layers';
import { shownToast, toastShort } from '@/common/dialog/Toast';
import { QKI18n } from '@/core/text';

/** Whether records on the screen are older than the last save; `usePagedList` and `useLoaded` give one. */
export interface LoadState {
  /** Something was saved since these records were loaded, or they are a copy that shows until the first load. */
  outdated: boolean;
  loading: boolean;
  /** Why the last load failed. */
  message?: string;
  /** Loads again. `loading` is true as soon as it returns. */
  retry: () => unknown;
}

type Stale = Omit<LoadState, 'outdated'> & {
  /** The pressed row may stand for another record after the reload: the press is dropped. */
  unkeyed?: boolean;
};

const StaleContext = createContext<Stale | undefined>(undefined);

/** A press that has waited this long for a reload is dropped. */
const TIMEOUT_MS = 10_000;

/** Only the newest press waits. */
let dropWaiting: (() => void) | undefined;

/** Drops the press that waits for a reload, as when the user scrolls on. */
export const dropWaitingPress = () => dropWaiting?.();

interface Props {
  of: LoadState;
  unkeyed?: boolean;
  children: ReactNode;
}

/**
 * Keeps what is pressed inside from working with an outdated record: a form that starts from an old copy would undo the
 * last save. While the records are outdated, a press waits for the reload and then does what it does with the new ones.
 * The rows of a `PagedListView` are wrapped by themselves; wrap what a screen shows of a `useLoaded` response:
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
 * An `onPress` for a button of your own that waits as `StaleGuard` describes; `waiting` is for its look. `Tap`, `QKButton`
 * and the other controls have it built in.
 */
export function useFreshPress<Event>(onPress?: Press<Event>) {
  const stale = use(StaleContext);
  const screen = use(NavigationContext);
  const [waiting, setWaiting] = useState<{ event: Event }>();
  const newest = useEffectEvent((event: Event) => onPress?.(event));

  // What covers the screen, or another press, drops the one that waits.
  useEffect(() => {
    if (!waiting) return;
    const drop = () => setWaiting(undefined);
    dropWaiting?.();
    dropWaiting = drop;
    const top = topLayer();
    const stopWatching = watchLayers(() => topLayer() !== top && drop());
    const stopListening = screen?.addListener('blur', drop);
    const timer = setTimeout(() => {
      drop();
      toastShort(QKI18n.get('NetRequestFailed'));
    }, TIMEOUT_MS);
    return () => {
      clearTimeout(timer);
      stopWatching();
      stopListening?.();
      if (dropWaiting === drop) dropWaiting = undefined;
    };
  }, [waiting, screen]);

  const isFresh = !stale;
  const failure = stale && !stale.loading ? (stale.message ?? '') : undefined;
  const { unkeyed } = stale ?? {};
  useEffect(() => {
    if (!waiting) return;
    if (isFresh) newest(waiting.event);
    else if (failure === undefined) return;
    // The save may have failed for the same reason, and says so already.
    else if (failure && !shownToast()?.content.startsWith(failure)) toastShort(failure);
    setWaiting(undefined);
  }, [waiting, isFresh, failure]);

  const press = (event: Event) => {
    if (!stale) return onPress?.(event);
    if (!stale.loading) stale.retry();
    if (unkeyed) toastShort('请稍等...');
    else setWaiting({ event });
  };
  return [onPress && press, Boolean(waiting)] as const;
}
