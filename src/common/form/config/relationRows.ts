import type { Wire } from '@/core/types';
import { guid, jsonList } from '@/core/utils/values';

export interface RelationRow {
  id: string;
  Name?: string;
  Relation?: string;
  /** "yyyy-MM-dd" */
  Birthday?: string;
}

export const RELATIONS = ['爱人', '儿子', '女儿', '父亲', '母亲'].map((name) => ({ label: name, value: name }));

/** The family members of a record. Without any, there is one empty row to fill in. */
export function relationRows(text: Wire): RelationRow[] {
  // Rows are edited by id, which is missing if another client has saved them.
  const rows = jsonList<RelationRow>(text).map((row) => ({ ...row, id: row.id || guid() }));
  return rows.length > 0 ? rows : [{ id: guid() }];
}
