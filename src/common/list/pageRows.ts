import { differs } from '@/core/utils/values';

export type KeyOf<Row> = (row: Row) => string | number | null | undefined;

/**
 * Adds the rows of the next page. A row that has moved there in the meantime is received twice: the newer copy replaces
 * the older one.
 */
export function joinRows<Row>(older: Row[], rows: Row[], keyOf?: KeyOf<Row>) {
  if (!keyOf) return [...older, ...rows];
  const places = new Map(older.map((row, index) => [keyOf(row), index]));
  const joined = [...older];
  for (const row of rows) {
    const key = keyOf(row);
    const place = key == null ? undefined : places.get(key);
    if (place === undefined) places.set(key, joined.push(row) - 1);
    else joined[place] = row;
  }
  return joined;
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
