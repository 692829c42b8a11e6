import type { Context } from 'hono';
import type { Wire } from '@/core/types';
import type { User } from '../data/people';

/**
 * Answers one operation. `body` holds the JSON or form fields and the query; `me` is the user who asks. What it returns
 * becomes `data` of the reply; nothing returned reads as "done".
 */
export type Handler = (body: Wire, me: User, request: Context) => unknown;

/** Handlers by path, spelled as the client spells them: `{ 'Notice/NoticeList': (body, me) => page(rows, body) }`. */
export type Operations = Record<string, Handler>;

/** What a file in server/features may export. */
export interface Feature {
  /** Operations of the main server, under /API-1.0/. */
  operations?: Operations;
  /** Operations of the inventory server, under /jxc. What they return becomes `data`; `refuse(text)` refuses. */
  inventory?: Operations;
  /** HTML pages and files by path from the root: `{ '/charity/app/about/1': () => '<h1>…' }`. A last "*" takes the rest. */
  pages?: Record<string, (request: Context) => string | Response | Promise<string | Response>>;
}

const openHandlers = new WeakSet<Handler>();

/** Marks an operation that needs no login. */
export function open(handler: Handler): Handler {
  openHandlers.add(handler);
  return handler;
}

export const isOpen = (handler: Handler) => openHandlers.has(handler);
