import { useRef, useSyncExternalStore } from 'react';
import { sameValue } from '@/core/utils/values';
import type { LoadState } from '../controls/StaleGuard';
import type { createPagedRows } from './pagedRows';

type Source<Row> = ReturnType<typeof createPagedRows<Row>>;

/** What `usePagedList` returns as `followed`, for a screen that shows one of the rows. */
export interface FollowedRows<Row> extends Pick<Source<Row>, 'subscribe' | 'get' | 'retry'> {
  keyOf: (row: Row) => string | number | null | undefined;
}

export interface FollowedState extends LoadState {
  /** The reloaded list doesn't have the row any more: it was deleted, or is on a page that isn't loaded yet. */
  gone?: boolean;
}

const upToDate: FollowedState = { outdated: false, loading: false, retry: () => {} };
const nothing = () => undefined;
const noSubscription = () => nothing;

/**
 * The row that a screen was opened with, as the list has it now, and whether it is outdated. So a row can be read at
 * once, also after a failed reload, and only the buttons that lead to a form wait:
 *
 *     onPress={anytime(() => navigation.navigate('memo', { memo, list: memos.followed }))} // in the list
 *
 *     const [memo, state] = useFollowedRow(params.memo, params.list);                      // in the screen
 *     <StaleGuard of={state}><BarButton title="编辑" onPress={edit} /></StaleGuard>
 *
 * Each reload replaces the row. What the screen knows and the list doesn't must be kept apart from it.
 */
export function useFollowedRow<Row>(opened: Row, list?: FollowedRows<Row>): [Row, FollowedState] {
  const current = useSyncExternalStore(list?.subscribe ?? noSubscription, list?.get ?? nothing);
  const key = list?.keyOf(opened);
  /** The record that the list last had. It had the one that the screen was opened with. */
  const had = useRef(key);
  if (!list || !current) return [opened, upToDate];
  const row = current.rows.find((one) => sameValue(list.keyOf(one), key));
  if (row) had.current = key;
  // The screen's form has switched to a record from elsewhere, so its absence here doesn't mean that it has changed.
  else if (!sameValue(had.current, key)) return [opened, upToDate];
  const loading = current.refreshing || current.state === 'loading';
  const state: FollowedState = {
    gone: !row && !loading && !current.outdated && current.state !== 'failed',
    outdated: current.outdated || !row,
    loading,
    message: current.message || (row ? '' : '记录可能已变动，请返回列表重新打开'),
    retry: list.retry,
  };
  return [row ?? opened, state];
}
