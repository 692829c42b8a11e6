import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import type { LoadState } from '@/common/controls/StaleGuard';
import { toastAfterwards } from '@/common/dialog/Toast';
import type { Outcome } from '@/core/reply';
import type { Wire } from '@/core/types';

interface Loaded<Query, Data> extends Pick<LoadState, 'loading' | 'message'> {
  /** The last successful reply, and its query. Both stay while another one loads, or if that fails. */
  reply?: Outcome<Data>;
  replyQuery?: Query;
  /** The latest request failed. A toast has said why. */
  failed: boolean;
}

/**
 * Loads data that doesn't come in pages. Loads again whenever `query` changes (keep an object in state, so that it
 * stays the same one), and ignores stale responses. `load` can return undefined to send no request.
 *
 *     const figures = useLoaded((id) => call(admissionsStatistics(id)), termId);
 *
 * Call `reload` after a save. Wrap buttons that open a form with this data in `<StaleGuard of={figures}>`: before the
 * reload is done, the form would start from an outdated copy.
 */
export function useLoaded<Query = undefined, Data = Wire>(
  load: (query: Query) => Promise<Outcome<Data>> | undefined,
  query?: Query,
) {
  const [loaded, setLoaded] = useState<Loaded<Query, Data>>({ loading: true, failed: false });
  const [times, setTimes] = useState(0);
  const sendQuery = useEffectEvent(load);
  const isReload = useEffectEvent(() => !!loaded.reply && loaded.replyQuery === query);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `times` repeats the same query
  useEffect(() => {
    let isLatest = true;
    const request = sendQuery(query as Query);
    setLoaded((last) => ({ ...last, loading: !!request, failed: false }));
    request?.then((reply) => {
      if (!isLatest) return;
      const { ok, message } = reply;
      // After a save, its toast stays first. This one follows, unless newer data have been loaded by then.
      if (!ok) toastAfterwards(message, () => isLatest, isReload());
      setLoaded((last) => ({
        ...(ok ? { reply, replyQuery: query } : { ...last, message }),
        loading: false,
        failed: !ok,
      }));
    });
    return () => {
      isLatest = false;
    };
  }, [query, times]);
  const reload = useCallback(() => {
    setLoaded((last) => ({ ...last, loading: true, failed: false }));
    setTimes((last) => last + 1);
  }, []);
  return { ...loaded, outdated: loaded.loading || loaded.failed, reload, retry: reload };
}
