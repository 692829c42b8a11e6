import type { Wire } from '@/core/types';
import { NO_ID, newId, restartIds } from './ids';

export const tables: Table<Wire>[] = [];

/** A list of records in memory. `reseed` restores its initial records. New records are added at the beginning. */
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

  /** Declares which fields contain ids of which table. A test checks this for the demo data. */
  refersTo(targets: { [Field in keyof Row]?: Table<Wire> }) {
    this.references = Object.entries(targets) as typeof this.references;
  }

  get(id: unknown): Row | undefined {
    return this.rows.find((row) => String(row[this.key]) === String(id));
  }

  /** Updates the record with the same id, or adds a new one if the id is missing or consists of zeros. */
  save(record: Partial<Row>): Row {
    const id = record[this.key];
    const stored = id && id !== NO_ID ? this.get(id) : undefined;
    if (stored) return Object.assign(stored, record);
    const row = { ...record, [this.key]: id && id !== NO_ID ? id : newId() } as Row;
    this.rows.unshift(row);
    return row;
  }

  /** Accepts one id, a list of ids or ids joined with ",". */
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

/** Clients send a single id, a list, or ids joined with ",", sometimes with a "," at the end. */
export const idsOf = (ids: unknown): string[] =>
  (Array.isArray(ids) ? ids : String(ids ?? '').split(',')).map(String).filter(Boolean);

/** Restores all tables in the order of their creation, so that initial records can use tables they import. */
export function reseed() {
  restartIds();
  for (const each of tables) each.reseed();
}
