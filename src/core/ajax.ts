import { countly } from './analytics';
import {
  env,
  forThisLogin,
  getJXCLeagueId,
  getJXCToken,
  getJXCUserId,
  getLocale,
  getOrgId,
  getToken,
  getUserId,
} from './config';
import { STORE_INSTANCE } from './store/instance';
import { QKI18n } from './text';
import type { Wire } from './types';
import { takeSpellings, withPlainValues } from './utils/plainValues';

/** The main server's response, parsed. Failed requests have the same shape. */
export interface ApiReply<Data = Wire> {
  result: boolean;
  message?: string;
  data?: Data;
  networkRequestFailed?: boolean;
  /** The server answered a query with 404, which means an empty list. */
  notFound?: boolean;
  authFailed?: boolean;
  /** Upload operations put the stored picture's addresses beside `data`. */
  [extra: string]: Wire;
}

/** The inventory server's reply: `code` is 0 on success. */
export interface InventoryReply<Data = Wire> {
  code: number;
  msg: string;
  data?: Data;
  /** No usable response came: the client made this reply itself. */
  networkRequestFailed?: boolean;
}

type Body = object | undefined;
type Callback = (reply: Wire) => void;

export const requestFailed = (body?: string): ApiReply => ({
  result: false,
  message: QKI18n.get('NetRequestFailed') + (env.showDetailError && body !== undefined ? `==>${body}` : ''),
  networkRequestFailed: true,
});

const loginEnded = (): ApiReply => ({
  result: false,
  message: QKI18n.get('AuthFailed'),
  data: 401,
  authFailed: true,
});

const mainHeaders = () => ({ Accept: 'application/json', token: getToken() ?? '', locale: getLocale() });
const jsonHeaders = () => ({ ...mainHeaders(), 'Content-Type': 'application/json' });
const asQuery = (parameters: object) =>
  Object.entries(parameters)
    .map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`)
    .join('&');

/**
 * The servers send `null` for missing values. It is removed from records and lists, so that defaults such as `= []`
 * apply on every screen.
 */
function withoutNulls(value: Wire): Wire {
  if (value === null) return undefined;
  if (typeof value !== 'object') return value;
  if (Array.isArray(value)) return value.filter((each) => each !== null).map(withoutNulls);
  // Changed in place, not copied: a response can hold tens of thousands of values.
  for (const key in value) {
    const each = value[key];
    if (each === null) delete value[key];
    else if (typeof each === 'object') value[key] = withoutNulls(each);
  }
  return value;
}

/** Throws when the text is not JSON, or only `null`. */
function parseReply(text: string): Wire {
  const reply = withoutNulls(JSON.parse(text));
  if (reply === undefined) throw new Error('The reply is empty.');
  return reply;
}

/** `parseReply` for the main server. */
const parseMainReply = (text: string) => withPlainValues(parseReply(text));

/** Whether a response can begin a login. While logged in, only a switch of organisation does, no check of a password. */
const beginsLogin = (path: string) =>
  !STORE_INSTANCE?.getState().user?.isLoggedIn || path === 'user/OrganizationSwitchByUser';

const TIMEOUT_MS = 60_000;

/** Every request to a back end goes through here. None is sent before the user has accepted the privacy policy. */
const request = (...what: Parameters<typeof exchange>) => forThisLogin(exchange(...what));

async function exchange(address: string, method = 'GET', headers: Record<string, string> = {}, body?: Body) {
  if (STORE_INSTANCE?.getState().other.isReadPolicy === false) throw new Error('The policy is not accepted yet.');
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), TIMEOUT_MS);
  try {
    const sent = body && JSON.stringify(body);
    // Some ids are numbers, and on phones `fetch` sends only strings.
    const texts = Object.fromEntries(Object.entries(headers).map(([name, value]) => [name, String(value)]));
    const response = await fetch(address, { method, headers: texts, body: sent, signal: controller.signal });
    return { status: response.status, body: await response.text() };
  } finally {
    clearTimeout(timer);
  }
}

let whyLoginEnded: string | undefined;

/** Logs the user out. The login screen shows the reason: the screen that sent the request is gone. */
export function endLogin(reason = QKI18n.get('AuthFailed')) {
  if (STORE_INSTANCE?.getState().user.isLoggedIn) whyLoginEnded = reason;
  STORE_INSTANCE?.dispatch({ type: 'LOGGED_OUT', data: { token: '', id: '', name: '' } });
}

/** The reason why the server has ended the login, once. */
export function takeLoginEnd() {
  const reason = whyLoginEnded;
  whyLoginEnded = undefined;
  return reason;
}

/** Throws when the body of a 200 is not JSON. */
export function readMainReply(
  { status, body }: { status: number; body: string },
  sentToken: string,
  writes: boolean,
): ApiReply {
  if (status === 200) return parseMainReply(body);
  if (status === 401) {
    // A late 401 for an earlier login must not end the current one.
    if (sentToken === (getToken() ?? '')) endLogin();
    return loginEnded();
  }
  // For a query, a 404 means an empty list. For a write it is a failure: nothing was saved.
  if (status === 404 && !writes) return { result: true, notFound: true, data: { data_list: [] } };
  return requestFailed(body);
}

/** Posts to the main server. Never rejects: a failure is a reply, too. `writes` marks what saves, deletes or pays. */
export async function postJsonAsync(path: string, body?: Body, writes = false): Promise<ApiReply> {
  const feature = countly.getAction(path);
  const startedAt = Date.now();
  const headers = jsonHeaders();
  let reply: ApiReply;
  try {
    const answer = await request(env.serverURL + path, 'POST', headers, body);
    if (answer.status !== 200) console.warn('[postJsonAsync]', path, answer.status);
    if (beginsLogin(path)) takeSpellings(answer.body);
    reply = readMainReply(answer, headers.token, writes);
  } catch (error) {
    console.warn('[postJsonAsync]', path, error);
    reply = requestFailed();
    if (writes && Date.now() - startedAt >= TIMEOUT_MS) reply.message = '提交超时';
  }
  if (feature) {
    const of = (id: string) => `${id}@${feature.menuname}@2`;
    const segments = { zurizidu: of(getOrgId()), ZurizIduTeacher: of(getUserId()) };
    countly.recordEvent('ZurIzIduFeatureEvent', segments, 1, (Date.now() - startedAt) / 1000);
  }
  return reply;
}

/** As `postJsonAsync`, but rejects with the reply unless its `result` is true. */
export async function promisePostJson<Data = Wire>(path: string, body?: Body, writes = false): Promise<ApiReply<Data>> {
  const reply = await postJsonAsync(path, body, writes);
  if (reply?.result !== true) throw reply;
  return reply;
}

/** The response body as text, whatever the status, or a failure reply when no response came. */
export async function getJSON(path: string, parameters?: object): Promise<string | ApiReply> {
  const query = parameters ? (path.includes('?') ? '&' : '?') + asQuery(parameters) : '';
  try {
    return (await request(env.serverURL + path + query, 'GET', mainHeaders())).body;
  } catch (error) {
    console.warn('[getJSON]', path, error);
    return requestFailed();
  }
}

/** `getJSON`, parsed. A body that is not JSON counts as a failed request. */
export async function getReply(path: string, parameters?: object): Promise<Wire> {
  const body = await getJSON(path, parameters);
  if (typeof body !== 'string') return body;
  try {
    return parseMainReply(body);
  } catch {
    return requestFailed();
  }
}

export async function postJson(path: string, body: Body, callback: Callback) {
  callback(JSON.parse((await request(env.serverURL + path, 'POST', jsonHeaders(), body)).body));
}

/** Gets a public resource from any server. No token is sent. */
export async function get(pathOrAddress: string, callback: Callback) {
  const { body } = await request(pathOrAddress.includes('http') ? pathOrAddress : env.serverURL + pathOrAddress);
  callback(body ? JSON.parse(body) : '');
}

async function askInventory(method: string, path: string, body: Body, callback: (reply: InventoryReply) => void) {
  let reply: InventoryReply;
  try {
    const headers = {
      Accept: 'application/json',
      'Content-Type': 'application/json',
      clientType: 'ERP_DORADEVIZ_APP',
      userId: getJXCUserId(),
      leagueid: getJXCLeagueId(),
      token: getJXCToken(),
    };
    const answer = await request(env.jxcUrl + path, method, headers, body);
    reply = parseReply(answer.body);
  } catch (error) {
    console.warn('[inventory]', path, error);
    reply = { code: -1, msg: QKI18n.get('NetRequestFailed'), networkRequestFailed: true };
  }
  callback(reply);
}

type InventoryCallback<Data = Wire> = (reply: InventoryReply<Data>) => void;

/** Inventory requests always call back: a failed one with `code` -1 and a message to show. */
export function jxcGet(path: string, parameters: Record<string, unknown>, callback: InventoryCallback) {
  const present = Object.entries(parameters ?? {}).filter(([, value]) => value !== undefined && value !== null);
  return askInventory('GET', `${path}?${asQuery(Object.fromEntries(present))}`, undefined, callback);
}

export const jxcPost = (path: string, body: Body, callback: InventoryCallback) =>
  askInventory('POST', path, body, callback);

export const jxcDelete = (path: string, body: Body, callback: InventoryCallback) =>
  askInventory('DELETE', path, body, callback);

export const ajax = { postJsonAsync, promisePostJson, getJSON, postJson, get, jxcGet, jxcPost, jxcDelete };
