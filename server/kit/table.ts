import type { Wire } from '@/core/types';
import { NO_ID, newId, restartIds } from './ids';

export const tables: Table<Wire>[] = [];

/** A list of records in memory that `reseed` brings back to how it started. New records come first. */
export class Table<Row extends object> {
  rows: Row[] = [];
  references: [field: string, to: Table<Wire>][] = [];

  constructor(
    readonly key: keyof Row & string,
    private readonly seed: () => Row[],
  ) {
    this.rows = seed();
    tables.push(this);
  }

  /** Says which fields name records of which table; a test sees that the demo data keeps to it. */
  refersTo(targets: { [Field in keyof Row]?: Table<Wire> }) {
    this.references = Object.entries(targets) as typeof this.references;
  }

  get(id: unknown): Row | undefined {
    return this.rows.find((row) => String(row[this.key]) === String(id));
  }

  /** Changes the record of the same id, or adds a new one. An absent or all-zero id is a new record's. */
  save(record: Partial<Row>): Row {
    const id = record[this.key];
    const stored = id && id !== NO_ID ? this.get(id) : undefined;
    if (stored) return Object.assign(stored, record);
    const row = { ...record, [this.key]: id && id !== NO_ID ? id : newId() } as Row;
    this.rows.unshift(row);
    return row;
  }

  /** Takes one id, a list of ids or ids joined by commas. */
  remove(ids: unknown) {
    const gone = idsOf(ids);
    this.rows = this.rows.filter((row) => !gone.includes(String(row[this.key])));
  }

  reseed() {
    this.rows = this.seed();
  }
}

/** `export const notices = table('NoticeID', () => [{ ... }])` */
export const table = <Row extends object>(key: keyof Row & string, seed: () => Row[]) => new Table<Row>(key, seed);

/** Clients send ids one by one, as a list, or joined by commas with or without the last one. */
export const idsOf = (ids: unknown): string[] =>
  (Array.isArray(ids) ? ids : String(ids ?? '').split(',')).map(String).filter(Boolean);

/** In the order in which the tables were made, so that a seed may read the tables it imports. */
export function reseed() {
  restartIds();
  for (const each of tables) each.reseed();
}
