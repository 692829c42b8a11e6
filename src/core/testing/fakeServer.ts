import type { Wire } from '../types';

interface Sent {
  address: string;
  method: string;
  headers: Record<string, string>;
  body: Wire;
}

/** Waits for pending responses, including those whose promise never settles. */
export const repliesArrived = () => new Promise((arrived) => setTimeout(arrived));

/** Replaces `fetch` in tests: records the requests and responds as set last. */
export function fakeServer() {
  const sent: Sent[] = [];
  let answer = async (_signal?: AbortSignal | null): Promise<{ status: number; text: string }> => {
    throw new TypeError('Network request failed');
  };
  const fetch = async (address: string, { method = 'GET', headers, body, signal }: RequestInit = {}) => {
    const read = typeof body === 'string' ? JSON.parse(body) : undefined;
    sent.push({ address, method, headers: { ...(headers as Record<string, string>) }, body: read });
    const { status, text } = await answer(signal);
    return { status, text: async () => text };
  };
  global.fetch = fetch as unknown as typeof global.fetch;
  return {
    sent,
    /** A string `body` is sent as it is, anything else as JSON. */
    answers(body: Wire, status = 200) {
      const text = typeof body === 'string' ? body : JSON.stringify(body);
      answer = async () => ({ status, text });
    },
    /** Answers each request by itself. Without an answer, the response is lost. */
    handles(answerTo: (request: Sent) => Wire | Promise<Wire>) {
      answer = async () => {
        const body = await answerTo(sent[sent.length - 1]);
        if (body === undefined) throw new TypeError('Network request failed');
        return { status: 200, text: JSON.stringify(body) };
      };
    },
    /** Holds all further requests. The returned function responds to the one at that index of `sent`. */
    holds() {
      const waiting = new Map<number, (reply: { status: number; text: string }) => void>();
      answer = () => new Promise((resolve) => waiting.set(sent.length - 1, resolve));
      return (place: number, body: Wire) => waiting.get(place)?.({ status: 200, text: JSON.stringify(body) });
    },
    isDown() {
      answer = async () => {
        throw new TypeError('Network request failed');
      };
    },
    neverAnswers() {
      answer = (signal) =>
        new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(new Error('Aborted'))));
    },
  };
}
