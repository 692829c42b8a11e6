import type { Wire } from '../types';
import { sameValue } from '../utils/values';

/** A list kept in the store. Screens that show it draw anew when the list changes. */
export interface StateList<Row = Wire> {
  data_list: Row[];
  data_list_total: number;
  data_version: number;
  pageIndex: number;
}

export const emptyList = (): StateList => ({ data_list: [], data_list_total: 0, data_version: 0, pageIndex: 1 });

/** The condition of a paged query; each list adds keys of its own. */
export interface PageSearch {
  pageIndex: number;
  pageSize?: number;
  [condition: string]: Wire;
}

/** An entry of a pick list. */
export interface PickEntry {
  value: string;
  label: string;
}

interface PageOptions {
  /** Rows that are in the list already are left out of a further page; without it they are appended again. */
  keyOf?: (row: Wire) => unknown;
  /** A page that is not above the stored one changes nothing. */
  ignoreOld?: boolean;
  version?: number;
}

/** Lays a page over a stored list: page 1 replaces it, a further page is appended. */
export function withPage(
  list: StateList | undefined,
  page: { data_list?: Wire[]; data_list_total?: number; pageIndex?: number | string },
  { keyOf, ignoreOld, version = Math.floor(Date.now() / 1000) }: PageOptions = {},
): StateList {
  const pageIndex = Number(page.pageIndex ?? 1);
  const rows = page.data_list ?? [];
  const total = Number(page.data_list_total ?? rows.length);
  if (pageIndex <= 1 || !list) return { data_list: rows, data_list_total: total, data_version: version, pageIndex };
  if (ignoreOld && pageIndex <= list.pageIndex) return list;
  const known = keyOf && new Set(list.data_list.map((row) => String(keyOf(row))));
  const added = known ? rows.filter((row) => !known.has(String(keyOf(row)))) : rows;
  return { data_list: [...list.data_list, ...added], data_list_total: total, data_version: version, pageIndex };
}

/** Replaces the row that is the same record, or appends it (`append` false leaves an unknown one out). */
export function upsert<Row>(
  rows: Row[],
  row: Row,
  keyOf: (row: Row) => string | number | null | undefined,
  { append = true } = {},
): Row[] {
  const at = rows.findIndex((one) => sameValue(keyOf(one), keyOf(row)));
  if (at < 0) return append ? [...rows, row] : rows;
  return rows.with(at, row);
}
