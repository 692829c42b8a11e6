import type { Wire } from '@/core/types';
import { guid } from '@/core/utils/values';

export interface RelationRow {
  id: string;
  Name?: string;
  Relation?: string;
  /** "yyyy-MM-dd" */
  Birthday?: string;
}

export const RELATIONS = ['爱人', '儿子', '女儿', '父亲', '母亲'].map((name) => ({ label: name, value: name }));

function parse(text: Wire): RelationRow[] {
  try {
    const rows = JSON.parse(text);
    return Array.isArray(rows) ? rows.filter((row) => row && typeof row === 'object') : [];
  } catch {
    return [];
  }
}

/** The family members of a record. An empty list starts with an empty row: without one there is nothing to fill in. */
export function relationRows(text: Wire): RelationRow[] {
  // Rows are edited by their id, which those of other clients may lack.
  const rows = parse(text).map((row) => ({ ...row, id: row.id || guid() }));
  return rows.length > 0 ? rows : [{ id: guid() }];
}
