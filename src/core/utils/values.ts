import { randomUUID } from '@/platform/uuid';

type Plain = string | number | boolean | null | undefined;

/** Servers send codes and ids now as numbers, now as texts: a number equals its digits. No value equals no text. */
export const sameValue = (a: Plain, b: Plain) => String(a ?? '') === String(b ?? '');

/** The id that servers send where there is none, such as the folder above a root folder. */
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
export const guid = (): string => randomUUID();

/** The values of one member in a list's records, without the absent ones. */
export const select = <T extends object, K extends keyof T>(
  list: readonly T[] | null | undefined,
  key: K,
): NonNullable<T[K]>[] =>
  Array.isArray(list) ? list.map((record: T) => record?.[key]).filter((value) => value != null) : [];

export const obj2str = (x: unknown): string => JSON.stringify(x);

/** An independent copy as a server would get it: absent members are dropped and dates become texts. */
export const deepCopy = <T>(x: T): T => (x === undefined ? x : JSON.parse(JSON.stringify(x)));

const withoutEmpty = (value: unknown) => JSON.stringify(value, (_key, each) => (each === '' ? undefined : each));

/** Whether a form holds something else than it began with. A text that was typed and emptied again is no change. */
export const differs = (values: object, start: object) =>
  Object.keys({ ...values, ...start }).some(
    (key) => withoutEmpty(values[key as keyof object]) !== withoutEmpty(start[key as keyof object]),
  );

/** What the user entered in a form that began with `start`. Fields that are as they were, or empty now, are left out. */
export const enteredIn = <Values extends object>(values: Values, start: Partial<Values>) =>
  Object.fromEntries(
    Object.entries(values).filter(([key, value]) => {
      const entered = withoutEmpty(value);
      return entered !== undefined && entered !== withoutEmpty(start[key as keyof Values]);
    }),
  ) as Partial<Values>;

/** The records of a list that is kept as JSON text; none where the text is no such list. */
export function jsonList<Item>(text: unknown): Item[] {
  try {
    const list = JSON.parse(String(text));
    return Array.isArray(list) ? list.filter((item) => item && typeof item === 'object') : [];
  } catch {
    return [];
  }
}
