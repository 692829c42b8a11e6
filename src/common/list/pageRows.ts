import { differs } from '@/core/utils/values';

export type KeyOf<Row> = (row: Row) => string | number | null | undefined;

/**
 * Adds the rows of the next page. A row that has moved there in the meantime is received twice: the newer copy replaces
 * the older one. Rows of the same page are never joined: a list may have several entries of one person, for example.
 */
export function joinRows<Row>(older: Row[], rows: Row[], keyOf?: KeyOf<Row>) {
  if (!keyOf) return [...older, ...rows];
  const places = new Map(older.map((row, index) => [keyOf(row), index]));
  const joined = [...older];
  for (const row of rows) {
    const key = keyOf(row);
    const place = key == null ? undefined : places.get(key);
    if (place === undefined) joined.push(row);
    else joined[place] = row;
    places.delete(key);
  }
  return joined;
}

/** A key for each row to render it with. Rows with the same id are numbered, since React needs different ones. */
export function renderKeys<Row>(rows: readonly Row[], keyOf?: KeyOf<Row>) {
  const counts = new Map<string, number>();
  return rows.map((row, index) => {
    const key = String(keyOf?.(row) ?? index);
    const count = counts.get(key) ?? 0;
    counts.set(key, count + 1);
    return count ? `${key} ${count}` : key;
  });
}

/**
 * Recognises a server that ignores the page number, or repeats its last page for ever. Returns a function that is given
 * each page, and returns true once two further pages have only repeated it. One may do so by chance: if a whole page of
 * new rows has come, the known ones have moved there.
 */
export function repeatsOf<Row>(keyOf?: KeyOf<Row>) {
  let last = { page: Infinity, ids: [] as unknown[] };
  let repeats = 0;
  return (page: number, rows: Row[]) => {
    const ids = rows.map((row) => keyOf?.(row) ?? row);
    // The same page is also requested again, for example after a row was deleted.
    if (page !== last.page) repeats = page > last.page && !differs(ids, last.ids) ? repeats + 1 : 0;
    last = { page, ids };
    return repeats > 1;
  };
}
