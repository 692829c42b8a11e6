import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import type { LoadState } from '@/common/controls/StaleGuard';
import { toastAfterwards } from '@/common/dialog/Toast';
import { awaitedList } from '@/common/form/awaited';
import type { Outcome } from '@/core/reply';
import type { Wire } from '@/core/types';

interface Answers<Query, Data> extends Pick<LoadState, 'message'> {
  /** The last successful reply, and its query: after a change of the query, they still are those of the previous one. */
  lastReply?: Outcome<Data>;
  lastQuery?: Query;
}

interface Requested<Query, Data> extends Answers<Query, Data> {
  /** The query that `loading`, `failed` and `message` belong to. */
  query?: Query;
  loading: boolean;
  failed: boolean;
}

/**
 * Loads data that doesn't come in pages. Loads again whenever `query` changes (keep an object in state, so that it
 * stays the same one), and ignores stale responses. `load` can return undefined to send no request.
 *
 *     const figures = useLoaded((id) => call(admissionsStatistics(id)), termId);
 *
 * `reply` always belongs to the present query: it is absent until that is loaded, so that a screen never shows the
 * figures of one term under the name of another. It stays during a `reload`, and if that fails. `failed` tells that the
 * latest request failed: a toast has said why. `rows` are those of the reply, and until it is there an empty list, from
 * which a picker learns that it is loading or has failed.
 *
 * Call `reload` after a save. Wrap buttons that open a form with this data in `<StaleGuard of={figures}>`: before the
 * reload is done, the form would start from an outdated copy. Such data loads again when the next day begins, too.
 */
export function useLoaded<Query = undefined, Data = Wire>(
  load: (query: Query) => Promise<Outcome<Data>> | undefined,
  query?: Query,
) {
  const [last, setLast] = useState<Requested<Query, Data>>({ query, loading: true, failed: false });
  const [times, setTimes] = useState(0);
  const reply = last.lastQuery === query ? last.lastReply : undefined;
  const sendQuery = useEffectEvent(load);
  const isReload = useEffectEvent(() => !!reply);
  /** Nobody has asked for the next request, so its failure is only mentioned once a press needs the new data. */
  const isUnasked = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `times` repeats the same query
  useEffect(() => {
    let isLatest = true;
    const failsQuietly = isUnasked.current;
    isUnasked.current = false;
    const request = sendQuery(query as Query);
    setLast((before) => ({ ...before, query, loading: !!request, failed: false }));
    request?.then((came) => {
      if (!isLatest) return;
      const { ok, message } = came;
      // After a save, its toast stays first. This one follows, unless newer data have been loaded by then.
      if (!ok && !failsQuietly) toastAfterwards(message, () => isLatest, isReload());
      setLast((before) => ({
        ...(ok ? { lastReply: came, lastQuery: query } : { ...before, message }),
        query,
        loading: false,
        failed: !ok,
      }));
    });
    return () => {
      isLatest = false;
    };
  }, [query, times]);
  const reload = useCallback(() => {
    setLast((before) => ({ ...before, loading: true, failed: false }));
    setTimes((before) => before + 1);
  }, []);
  const renew = useCallback(() => {
    isUnasked.current = true;
    reload();
  }, [reload]);
  // In the first render with another query, its request hasn't been sent yet.
  const isRequested = last.query === query;
  const loading = !isRequested || last.loading;
  const failed = isRequested && last.failed;
  const rows = useMemo(() => {
    const missing = loading || failed ? awaitedList<never>(failed ? reload : undefined) : [];
    return (reply?.rows ?? missing) as Outcome<Data>['rows'];
  }, [reply, loading, failed, reload]);
  return { ...last, reply, rows, loading, failed, outdated: loading || failed, reload, retry: reload, renew };
}
