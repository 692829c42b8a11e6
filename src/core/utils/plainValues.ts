import { chinaTime } from './dates';

export const ID_LENGTH = 36;
const ID = /[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}/gi;
const IDS = new RegExp(`^(?:${ID.source}[,;|\\s]*)+$`, 'i');
const OWN_ID = /"(?:uid|organization_id)":\s*"([\da-f-]{36})"/gi;
const DATE = /^\/Date\((-?\d+)(?:[+-]\d+)?\)\/$/;

/**
 * These stay exactly as they came: login tokens, the id of a captcha and the ids of the inventory server, which are sent
 * back, and times in UTC, which would be taken for local ones.
 */
const EXACT = /token|^ValidID$|^jxc|GTM$/i;

/** Each id as it came first, by its lower case. */
const spellings = new Map<string, string>();

/** The id as it came first. An id that the app itself has made must go through this, too: the server returns it. */
export function spelt(id: string): string {
  const key = id.toLowerCase();
  const known = spellings.get(key);
  if (known === undefined) spellings.set(key, id);
  return known ?? id;
}

/**
 * Call it before a login is read, from a response or from the saved state: its ids are then spelt as there, and not as in
 * some earlier record. It can also list the user's organisations, spelt in another way: what counts are the profile's own
 * ids, which go out with every request.
 */
export function takeSpellings(login: string) {
  for (const id of login.match(ID) ?? []) spellings.delete(id.toLowerCase());
  for (const [, id] of login.matchAll(OWN_ID)) spelt(id);
}

function plainText(text: string, name: string): string | undefined {
  if (text.length >= ID_LENGTH && IDS.test(text)) return EXACT.test(name) ? text : text.replace(ID, spelt);
  const moment = text.startsWith('/Date(') && DATE.exec(text);
  return moment && !EXACT.test(name) ? chinaTime(Number(moment[1])) : text;
}

/**
 * The main server sends the same id sometimes in upper case and sometimes in lower case, and dates as "yyyy-MM-dd
 * hh:mm:ss" or as "/Date(milliseconds)/". This gives all of them one form, so that screens can compare ids by `===` and
 * show dates as they are: an id is spelt as it came first, and dates are text. The date that stands for none is removed.
 * So an id also leaves the app in a spelling of the server's, whatever it is part of: other servers may compare exactly.
 * Records and lists are changed in place, not copied: a response can hold tens of thousands of values.
 */
export function withPlainValues<Value>(value: Value, name = ''): Value {
  if (typeof value === 'string') return plainText(value, name) as Value;
  if (typeof value !== 'object') return value;
  for (const key in value) {
    const each = value[key];
    const plain = withPlainValues(each, key);
    if (plain === each) continue;
    if (plain === undefined) delete value[key];
    else value[key] = plain;
  }
  return value;
}
