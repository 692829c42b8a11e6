const IDS = /^(?:[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}[,;|\s]*)+$/i;
const ID_LENGTH = 36;

/** These go back exactly as they came: login tokens, the id of a captcha, and the ids of the inventory server. */
const EXACT = /token|^ValidID$|^jxc/i;

/**
 * Puts all ids in a value into lower case, also those joined with ",": the main server sends the same id sometimes in
 * upper case and sometimes in lower case, and screens compare ids by `===`. Records and lists are changed in place, not
 * copied: a response can hold tens of thousands of values.
 */
export function withLowerCaseIds<Value>(value: Value): Value {
  if (typeof value === 'string')
    return value.length >= ID_LENGTH && IDS.test(value) ? (value.toLowerCase() as Value) : value;
  if (typeof value === 'object') {
    for (const key in value) {
      const each = value[key];
      if (typeof each !== 'object' && (typeof each !== 'string' || each.length < ID_LENGTH)) continue;
      const written = withLowerCaseIds(each);
      if (written !== each && !EXACT.test(key)) value[key] = written;
    }
  }
  return value;
}
