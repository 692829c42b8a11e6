import { randomUUID } from '@/platform/uuid';
import { ID_LENGTH, spelt } from './plainValues';

type Plain = string | number | boolean | null | undefined;

/**
 * Compares codes and ids, which servers send as numbers or strings: 1 equals "1". Absent values equal "". Ids that differ
 * only in case are equal, too: one of them may have been kept from an earlier login.
 */
export function sameValue(a: Plain, b: Plain): boolean {
  const [one, other] = [String(a ?? ''), String(b ?? '')];
  if (one === other) return true;
  return one.length === ID_LENGTH && other.length === ID_LENGTH && one.toLowerCase() === other.toLowerCase();
}

/** The id that servers send for none, such as for the parent of a root folder. */
export const NO_ID = '00000000-0000-0000-0000-000000000000';

/** Ids joined with ",". Some operations want a comma after the last id too: `trailing`. */
export function joinIds(ids: readonly (string | number | null | undefined)[], { trailing = false } = {}): string {
  const present = ids.filter((id) => id != null && id !== '');
  return present.join(',') + (trailing && present.length ? ',' : '');
}

/** The parts of a joined text, without the empty ones. */
export const split = (value: string | number | null | undefined, separator = ','): string[] =>
  String(value ?? '')
    .split(separator)
    .filter(Boolean);

/** A random id for a new record. */
export const guid = (): string => spelt(randomUUID());

/** The values of one member in a list's records, without the absent ones. */
export const select = <T extends object, K extends keyof T>(
  list: readonly T[] | null | undefined,
  key: K,
): NonNullable<T[K]>[] =>
  Array.isArray(list) ? list.map((record: T) => record?.[key]).filter((value) => value != null) : [];

export const obj2str = (x: unknown): string => JSON.stringify(x);

/** A deep copy by way of JSON: undefined properties are dropped, and dates become strings. */
export const deepCopy = <T>(x: T): T => (x === undefined ? x : JSON.parse(JSON.stringify(x)));

const withoutEmpty = (value: unknown) => JSON.stringify(value, (_key, each) => (each === '' ? undefined : each));

/** Whether the values of a form have changed. An empty text equals an absent one. */
export const differs = (values: object, start: object) =>
  Object.keys({ ...values, ...start }).some(
    (key) => withoutEmpty(values[key as keyof object]) !== withoutEmpty(start[key as keyof object]),
  );

/** The values that the user entered in a form that began with `start`, without those that are unchanged or empty. */
export const enteredIn = <Values extends object>(values: Values, start: Partial<Values>) =>
  Object.fromEntries(
    Object.entries(values).filter(([key, value]) => {
      const entered = withoutEmpty(value);
      return entered !== undefined && entered !== withoutEmpty(start[key as keyof Values]);
    }),
  ) as Partial<Values>;

/** Parses a list of records stored as JSON text. Returns an empty list if it isn't one. */
export function jsonList<Item>(text: unknown): Item[] {
  try {
    const list = JSON.parse(String(text));
    return Array.isArray(list) ? list.filter((item) => item && typeof item === 'object') : [];
  } catch {
    return [];
  }
}
