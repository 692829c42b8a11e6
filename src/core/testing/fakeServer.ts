import type { Wire } from '../types';

interface Sent {
  address: string;
  method: string;
  headers: Record<string, string>;
  body: Wire;
}

/** Lets the replies that are on their way arrive, also those that reach no caller. */
export const repliesArrived = () => new Promise((arrived) => setTimeout(arrived));

/** Stands for both back ends in tests: remembers what was sent and answers as it was told last. */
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
    /** `body` is sent as JSON; a text is sent as it is. */
    answers(body: Wire, status = 200) {
      const text = typeof body === 'string' ? body : JSON.stringify(body);
      answer = async () => ({ status, text });
    },
    /** Requests wait from now on. What this gives back answers the one at that place of `sent`. */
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
