import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { toastShort } from '@/common/dialog';
import type { Outcome } from '@/core/reply';
import type { Wire } from '@/core/types';

interface Loaded<Question, Data> {
  /** The last good reply and the question that it answers. Both stay while another one loads, and when that fails. */
  reply?: Outcome<Data>;
  asked?: Question;
  loading: boolean;
  /** The newest request failed; a toast has said why. */
  failed: boolean;
}

/**
 * What a screen shows of one reply that is no list in pages. It is asked for again whenever `question` is another value
 * (keep an object in state), and only the newest reply counts. `load` may give nothing while there is nothing to ask.
 *
 *     const figures = useLoaded((id) => call(admissionsStatistics(id)), termId);
 */
export function useLoaded<Question = undefined, Data = Wire>(
  load: (question: Question) => Promise<Outcome<Data>> | undefined,
  question?: Question,
) {
  const [loaded, setLoaded] = useState<Loaded<Question, Data>>({ loading: true, failed: false });
  const [times, setTimes] = useState(0);
  const ask = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `times` asks the same question again
  useEffect(() => {
    let counts = true;
    const request = ask(question as Question);
    setLoaded((last) => ({ ...last, loading: !!request, failed: false }));
    request?.then((reply) => {
      if (!counts) return;
      if (!reply.ok) toastShort(reply.message);
      setLoaded((last) => ({ ...(reply.ok ? { reply, asked: question } : last), loading: false, failed: !reply.ok }));
    });
    return () => {
      counts = false;
    };
  }, [question, times]);
  const reload = useCallback(() => setTimes((last) => last + 1), []);
  return { ...loaded, reload };
}
