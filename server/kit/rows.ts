import { idsOf } from './table';

// What lists are searched and sorted by. A condition that is empty asks for everything.

/** Keeps the rows where one of the fields holds what was typed; nothing typed keeps all. */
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

/** Whether the value is one of the ids asked for, in whichever of the conditions. */
export function among(value: unknown, ...asked: unknown[]) {
  const ids = asked.flatMap(idsOf);
  return ids.length === 0 || ids.includes(String(value));
}

export const between = (date: string, start?: string, end?: string) => !start || !end || (start <= date && date <= end);

/** Here -1 asks for everything. */
export const withStatus = <Row extends { Status?: number }>(rows: Row[], status: unknown) =>
  Number(status ?? -1) < 0 ? rows : rows.filter((row) => row.Status === Number(status));

/** Each key with its rows, in the order in which the keys first stand. */
export function groupBy<Row>(rows: Row[], keyOf: (row: Row) => string) {
  const groups = new Map<string, Row[]>();
  for (const row of rows) {
    const key = keyOf(row);
    if (!groups.get(key)?.push(row)) groups.set(key, [row]);
  }
  return [...groups];
}
