import type { Wire } from '../types';
import { getCurrentTimeStamp } from '../utils/dates';
import { sameValue } from '../utils/values';

/** A list in the store, as far as it has been loaded. `data_version` changes with it. */
export interface StateList<Row = Wire> {
  data_list: Row[];
  data_list_total: number;
  data_version: number;
  pageIndex: number;
}

export const emptyList = (): StateList => ({ data_list: [], data_list_total: 0, data_version: 0, pageIndex: 1 });

/** The parameters of a paged query; each list adds its own. */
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

type Key = string | number | null | undefined;

interface Page {
  data_list?: Wire[];
  data_list_total?: number;
  pageIndex?: number | string;
}

interface PageOptions {
  /** Identifies rows, so that those already in the list aren't appended again. */
  keyOf?: (row: Wire) => Key;
  /** Ignores pages up to the stored page number, except the first. */
  ignoreOld?: boolean;
  version?: number;
}

/** The rows and the page number after a page came: page 1 replaces the rows, a further page is appended. */
export function mergePage(
  list: Pick<StateList, 'data_list' | 'pageIndex'> | undefined,
  page: Page,
  { keyOf, ignoreOld }: PageOptions = {},
): Pick<StateList, 'data_list' | 'pageIndex'> {
  const pageIndex = Number(page.pageIndex ?? 1);
  const rows = page.data_list ?? [];
  if (pageIndex <= 1 || !list) return { data_list: rows, pageIndex };
  if (ignoreOld && pageIndex <= list.pageIndex) return list;
  const known = new Set(list.data_list.map((row) => String(keyOf?.(row) ?? '')));
  const added = rows.filter((row) => {
    const key = String(keyOf?.(row) ?? '');
    // Rows without a key are never deduplicated.
    return !key || (!known.has(key) && known.add(key));
  });
  return { data_list: [...list.data_list, ...added], pageIndex };
}

/** As `mergePage`, and updates the total and the version. */
export function withPage(list: StateList | undefined, page: Page, options: PageOptions = {}): StateList {
  const merged = mergePage(list, page, options);
  if (merged === list) return list as StateList;
  const data_list_total = Number(page.data_list_total ?? page.data_list?.length ?? 0);
  return { ...merged, data_list_total, data_version: options.version ?? getCurrentTimeStamp() };
}

/** Replaces the row that is the same record, or appends it (`append` false leaves an unknown one out). */
export function upsert<Row>(rows: Row[], row: Row, keyOf: (row: Row) => Key, { append = true } = {}): Row[] {
  const at = rows.findIndex((one) => sameValue(keyOf(one), keyOf(row)));
  if (at < 0) return append ? [...rows, row] : rows;
  return rows.map((one, index) => (index === at ? row : one));
}

/** Puts what was opened last at the end, also if it was opened before: only the last rows are saved. */
export const withLatest = <Row>(rows: Row[], row: Row, keyOf: (row: Row) => Key): Row[] => [
  ...rows.filter((one) => !sameValue(keyOf(one), keyOf(row))),
  row,
];
