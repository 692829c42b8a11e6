import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import type { Freshness } from '@/common/controls/fresh';
import { toastAfterwards } from '@/common/dialog/Toast';
import type { Outcome } from '@/core/reply';
import type { Wire } from '@/core/types';

interface Loaded<Question, Data> extends Pick<Freshness, 'loading' | 'message'> {
  /** The last good reply and the question that it answers. Both stay while another one loads, and when that fails. */
  reply?: Outcome<Data>;
  asked?: Question;
  /** The newest request failed; a toast has said why. */
  failed: boolean;
}

/**
 * What a screen shows of one reply that is no list in pages. It is asked for again whenever `question` is another value
 * (keep an object in state), and only the newest reply counts. `load` may give nothing while there is nothing to ask.
 *
 *     const figures = useLoaded((id) => call(admissionsStatistics(id)), termId);
 *
 * Call `reload` after a save. What opens a form with something of the response, or with a copy that shows until it is
 * there, stands in `<Fresh of={figures}>`: until the newest response is there, the form would start from an outdated copy.
 */
export function useLoaded<Question = undefined, Data = Wire>(
  load: (question: Question) => Promise<Outcome<Data>> | undefined,
  question?: Question,
) {
  const [loaded, setLoaded] = useState<Loaded<Question, Data>>({ loading: true, failed: false });
  const [times, setTimes] = useState(0);
  const ask = useEffectEvent(load);
  const isReload = useEffectEvent(() => !!loaded.reply && loaded.asked === question);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `times` asks the same question again
  useEffect(() => {
    let counts = true;
    const request = ask(question as Question);
    setLoaded((last) => ({ ...last, loading: !!request, failed: false }));
    request?.then((reply) => {
      if (!counts) return;
      const { ok, message } = reply;
      // A reload that fails after a save must not cover what the save said.
      if (!ok) toastAfterwards(message, () => counts, isReload());
      setLoaded((last) => ({
        ...(ok ? { reply, asked: question } : { ...last, message }),
        loading: false,
        failed: !ok,
      }));
    });
    return () => {
      counts = false;
    };
  }, [question, times]);
  const reload = useCallback(() => {
    setLoaded((last) => ({ ...last, loading: true, failed: false }));
    setTimes((last) => last + 1);
  }, []);
  return { ...loaded, outdated: loaded.loading || loaded.failed, reload, retry: reload };
}
