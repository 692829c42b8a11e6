import type { Context } from 'hono';
import type { Wire } from '@/core/types';
import type { User } from '../data/people';

/**
 * Handles one operation. `body` has the JSON or form fields and the query; `me` is the logged-in user. The return value
 * becomes `data` in the response; without one, the response reports success.
 */
export type Handler = (body: Wire, me: User, request: Context) => unknown;

/** Handlers by path, spelled as in the client: `{ 'Notice/NoticeList': (body, me) => page(rows, body) }`. */
export type Operations = Record<string, Handler>;

/** What a file in server/features may export. */
export interface Feature {
  /** Operations of the main server, under /API-1.0/. */
  operations?: Operations;
  /** Operations of the inventory server, under /jxc. The return value becomes `data`; `refuse(text)` is a failure. */
  inventory?: Operations;
  /** HTML pages and files by path: `{ '/charity/app/about/1': () => '<h1>…' }`. A "*" at the end matches any rest. */
  pages?: Record<string, (request: Context) => string | Response | Promise<string | Response>>;
}

const openHandlers = new WeakSet<Handler>();

/** Marks an operation that needs no login. */
export function open(handler: Handler): Handler {
  openHandlers.add(handler);
  return handler;
}

export const isOpen = (handler: Handler) => openHandlers.has(handler);
