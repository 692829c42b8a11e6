import { idsOf } from './table';

// Searching and sorting of lists. An empty condition matches everything.

/** The rows in which one of the fields contains the search text; all rows if it is empty. */
export function matching<Row extends object>(rows: Row[], typed: unknown, ...fields: (keyof Row)[]) {
  const word = String(typed ?? '')
    .trim()
    .toLowerCase();
  if (!word) return rows;
  return rows.filter((row) =>
    fields.some((field) =>
      String(row[field] ?? '')
        .toLowerCase()
        .includes(word),
    ),
  );
}

export const fits = (value: unknown, asked: unknown) => (asked ?? '') === '' || String(value) === String(asked);

/** Whether the value is one of the ids in the conditions. */
export function among(value: unknown, ...asked: unknown[]) {
  const ids = asked.flatMap(idsOf);
  return ids.length === 0 || ids.includes(String(value));
}

export const between = (date: string, start?: string, end?: string) => !start || !end || (start <= date && date <= end);

/** A status of -1 matches everything. */
export const withStatus = <Row extends { Status?: number }>(rows: Row[], status: unknown) =>
  Number(status ?? -1) < 0 ? rows : rows.filter((row) => row.Status === Number(status));

/** The rows grouped by key, in the order in which the keys first appear. */
export function groupBy<Row>(rows: Row[], keyOf: (row: Row) => string) {
  const groups = new Map<string, Row[]>();
  for (const row of rows) {
    const key = keyOf(row);
    if (!groups.get(key)?.push(row)) groups.set(key, [row]);
  }
  return [...groups];
}
