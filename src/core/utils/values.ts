import { randomUUID } from '@/platform/uuid';

type Plain = string | number | boolean | null | undefined;

/** Servers send codes and ids now as numbers, now as texts: a number equals its digits. No value equals no text. */
export const sameValue = (a: Plain, b: Plain) => String(a ?? '') === String(b ?? '');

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
