/*
 * Builds the HTTP app that answers two families of POST-style operations, `/API-1.0` and `/jxc`,
 * from the handlers that feature modules supply. A request passes CORS and the rule check, is
 * matched to a handler by a normalised path, and goes through `answer`, which checks the login,
 * reads the body and wraps the result in the envelope of its family. The order in which
 * `createApp` registers things matters, because Hono runs matching middleware and routes in that
 * order. Rules, uploads and table rows live outside the app, and the reset route restores all
 * three together.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { type Context, Hono } from 'hono';
import { cors } from 'hono/cors';
import type { Wire } from '@/core/types';
import { type Feature, type Handler, isOpen, type Operations } from './kit/feature';
import { fromCaller, toCaller } from './kit/here';
import { Bare, ok } from './kit/reply';
import { addRule, clearRules, pathKey, ruleFor } from './kit/rules';
import { userOf } from './kit/session';
import { reseed } from './kit/table';
import { clearUploads, uploadReply } from './kit/uploads';
import { drawPicture } from './pages/pictures';

const FEATURES = join(__dirname, 'features');

/** Loads every file in server/features. One that fails to load is reported and left out; the others still work. */
export async function loadFeatures(): Promise<Feature[]> {
  const features: Feature[] = [];
  for (const file of readdirSync(FEATURES).filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))) {
    try {
      features.push(await import(join(FEATURES, file)));
    } catch (error) {
      console.error(`server/features/${file} does not load:`, error);
    }
  }
  return features;
}

/**
 * Joins the tables into one map under normalised keys. Features without a table are skipped. When
 * two keys normalise to the same path, the earlier feature keeps it, so the order of the list
 * decides.
 */
function byPath(tables: (Operations | undefined)[]) {
  const handlers = new Map<string, Handler>();
  for (const [path, handler] of tables.flatMap((table) => Object.entries(table ?? {}))) {
    if (handlers.has(pathKey(path))) console.warn(`Two features answer ${path}; the first one counts`);
    else handlers.set(pathKey(path), handler);
  }
  return handlers;
}

/** Merges query, form fields or JSON into one record. A body that isn't an object is returned unchanged. */
async function readBody(request: Context): Promise<Wire> {
  const query = request.req.query();
  // Form uploads must be parsed from the raw body, so they leave before it is read as text. With
  // `all`, a field that is sent repeatedly arrives as an array.
  if (request.req.header('content-type')?.startsWith('multipart/')) {
    return { ...query, ...(await request.req.parseBody({ all: true })) };
  }
  const text = fromCaller(await request.req.text(), originOf(request));
  // An empty body would make `JSON.parse` throw, so the query alone is the input.
  if (!text) return query;
  const form = request.req.header('content-type')?.startsWith('application/x-www-form-urlencoded');
  const body = form ? Object.fromEntries(new URLSearchParams(text)) : JSON.parse(text);
  // Spreading an array into a record would turn its items into numbered keys, so it is returned as
  // it is, without the query. Otherwise a body field wins over a query field of the same name.
  return Array.isArray(body) ? body : { ...query, ...body };
}

const originOf = (request: Context) => new URL(request.req.url).origin;

/**
 * `toCaller` works on the finished JSON text, so it reaches strings at any depth of the reply.
 */
const sendJSON = (request: Context, reply: unknown, status = 200) =>
  new Response(toCaller(JSON.stringify(reply), originOf(request)), {
    status,
    headers: { 'Content-Type': 'application/json; charset=utf-8' },
  });

/** An error in a handler is a bug of this server: it is logged, and the client gets a failed request. */
async function answer(request: Context, handler: Handler, wrap: (data: unknown) => unknown) {
  const me = userOf(request.req.header('token'));
  // The login is checked before the body is read, so a request without one gets 401 even if its
  // body can't be parsed. Handlers marked open may run with no user.
  if (!me && !isOpen(handler)) return sendJSON(request, { result: false, message: '请先登录' }, 401);
  const data = await handler(await readBody(request), me as never, request);
  // A handler can take over the reply: a `Response` goes out untouched, and a `Bare` skips only
  // the envelope. Anything else is wrapped, with null or undefined replaced by `ok()`.
  if (data instanceof Response) return data;
  if (data instanceof Bare) return sendJSON(request, data.body, data.status);
  return sendJSON(request, wrap(data ?? ok()));
}

const mainReply = (data: unknown) => ({ result: true, message: '', data });
/**
 * This family has no outer `result`: a refusal becomes code 1 with its message, and all other data
 * gets code 0.
 */
const inventoryReply = (data: Wire) =>
  data?.result === false ? { code: 1, msg: data.message } : { code: 0, msg: '', data };

/** The name of the operation: the path after the base address of its server. */
const operationPath = (path: string) => path.replace(/^\/+(API-1\.0|jxc)\/+/i, '');

export function createApp(features: Feature[]) {
  const app = new Hono();
  const main = byPath(features.map((feature) => feature.operations));
  const inventory = byPath(features.map((feature) => feature.inventory));

  // Browsers reject the origin `*` for requests with credentials, so the caller's own origin is
  // echoed. The `*` remains for requests that send no origin.
  app.use(cors({ origin: (origin) => origin || '*', credentials: true }));

  // The control routes stand before the rule middleware, so a rule for every path can't block the
  // call that removes it.
  app.post('/_control/reset', (request) => {
    reseed();
    clearRules();
    clearUploads();
    return request.json(ok());
  });
  app.post('/_control/rule', async (request) => {
    addRule(await request.req.json());
    return request.json(ok());
  });
  app.delete('/_control/rule', (request) => {
    clearRules();
    return request.json(ok());
  });

  // Applies to everything registered below, pictures and pages included. A delay combines with the
  // other effects because it comes first. After that the first match of drop, status and refuse
  // ends the request.
  app.use(async (request, next) => {
    const rule = ruleFor(operationPath(request.req.path));
    if (rule?.delay) await new Promise((resolve) => setTimeout(resolve, rule.delay));
    if (rule?.drop) {
      // Only present for a real connection. Tests that call the app directly get only the status 503.
      (request.env as Wire)?.outgoing?.destroy();
      return request.text('', 503);
    }
    if (rule?.status) return request.text('', rule.status as 500);
    // One body carries the failure fields of both families, so the rule needn't know which one was
    // called.
    if (rule?.refuse) return request.json({ result: false, message: rule.refuse, code: 1, msg: rule.refuse });
    await next();
  });

  const serve = (handlers: Map<string, Handler>, wrap: (data: Wire) => unknown) => (request: Context) => {
    const path = operationPath(request.req.path);
    const handler = handlers.get(pathKey(path)) ?? handlers.get(pathKey(path).replace(/[^/]+$/, '*'));
    if (handler) return answer(request, handler, wrap);
    console.warn(`No such operation: ${path}`);
    return request.notFound();
  };
  app.get('/pictures/:kind/:name', (request) => {
    const png = drawPicture(request.req.param('kind'), request.req.param('name').replace(/\.png$/, ''));
    return png
      ? new Response(png, { headers: { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=3600' } })
      : request.notFound();
  });
  app.get('/uploads/:key', uploadReply);
  for (const [path, draw] of features.flatMap((feature) => Object.entries(feature.pages ?? {}))) {
    app.get(path, async (request) => {
      const page = await draw(request);
      return typeof page === 'string' ? request.html(toCaller(page, originOf(request))) : page;
    });
  }
  app.all('/API-1.0/*', serve(main, mainReply));
  app.all('/jxc/*', serve(inventory, inventoryReply));
  app.onError((error, request) => {
    console.error(`${request.req.path}:`, error);
    return request.text(String(error), 500);
  });
  return app;
}
