import { type InventoryReply, jxcDelete, jxcGet, jxcPost } from '@/core/ajax';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';

/** Converts a response of the inventory server to the format that lists and forms expect. */
function outcomeOf({ code, msg, data, networkRequestFailed }: InventoryReply, fallback: string): Outcome {
  const ok = code === 0;
  const listed = Array.isArray(data) ? data : data?.records;
  const rows = ok && Array.isArray(listed) ? listed : [];
  // Without a code, the response comes from a gateway, so it is unknown whether the request was processed.
  const unanswered = networkRequestFailed || code === undefined;
  return { ok, message: ok ? '' : msg || QKI18n.get(fallback), data, rows, total: rows.length, unanswered };
}

const asking =
  <Sent extends object>(request: (path: string, sent: Sent, answered: (reply: InventoryReply) => void) => unknown) =>
  /** Never rejects. `fallback` is the message for a failure for which the server sends none. */
  (path: string, sent: Sent, fallback = '加载失败') =>
    new Promise<Outcome>((resolve) => request(path, sent, (reply) => resolve(outcomeOf(reply, fallback))));

export const inventory = {
  get: asking<Record<string, unknown>>(jxcGet),
  post: asking<object>(jxcPost),
  delete: asking<object>(jxcDelete),
};
