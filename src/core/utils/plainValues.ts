import { serverDate, wallTimeText } from './dates';

const ID_LENGTH = 36;
const IDS = /^(?:[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}[,;|\s]*)+$/i;
const DATE = /^\/Date\(-?\d+(?:[+-]\d+)?\)\/$/;

/**
 * These stay exactly as they came: login tokens, the id of a captcha and the ids of the inventory server, which are sent
 * back, and times in UTC, which would be taken for local ones.
 */
const EXACT = /token|^ValidID$|^jxc|GTM$/i;

function plainText(text: string): string | undefined {
  if (text.length >= ID_LENGTH && IDS.test(text)) return text.toLowerCase();
  if (!text.startsWith('/Date(') || !DATE.test(text)) return text;
  const date = serverDate(text);
  return date && wallTimeText(date);
}

/**
 * The main server sends the same id sometimes in upper case and sometimes in lower case, and dates as "yyyy-MM-dd
 * hh:mm:ss" or as "/Date(milliseconds)/". This gives all of them one form, so that screens can compare ids by `===` and
 * show dates as they are: ids in lower case, also those joined with ",", and dates as text. The date that stands for
 * none is removed. Records and lists are changed in place, not copied: a response can hold tens of thousands of values.
 */
export function withPlainValues<Value>(value: Value): Value {
  if (typeof value === 'string') return plainText(value) as Value;
  if (typeof value !== 'object') return value;
  for (const key in value) {
    const each = value[key];
    const plain = withPlainValues(each);
    if (plain === each || EXACT.test(key)) continue;
    if (plain === undefined) delete value[key];
    else value[key] = plain;
  }
  return value;
}
