import type { Wire } from '../types';
import type { RootState } from './index';

/**
 * The lists that only this device has. Everything else in the store is a copy of the server's data: there, the tab that
 * writes last may win.
 */
const onlyHere: { [Name in keyof RootState]?: (keyof RootState[Name])[] } = {
  dr: ['draft_list'],
  file: ['file_loading_list', 'file_loaded_list'],
  // Messages that could not be sent.
  im: ['AllSessionMessages'],
  zixun: ['Zixun_LikeList'],
};

export const isShared = (name: keyof RootState) => name in onlyHere;

/** Identifies a draft, a download, a message, the messages of a chat, or a liked comment, which is only its id. */
const keyOf = (row: Wire) => row.UserLogID ?? row.file_url ?? row.ID ?? row.SessionID ?? row;
const byKey = (rows: Wire[] = []) => new Map(rows.map((row) => [keyOf(row), row]));

/** What this tab hasn't changed since `before` is taken from the other tabs, also that it is gone. */
function merged(before: Wire, mine: Wire, theirs: Wire): Wire {
  if (mine === before) return theirs;
  if (Array.isArray(mine) && Array.isArray(theirs)) return mergedRows(before, mine, theirs);
  if (!mine?.data_list || !theirs?.data_list) return mine;
  const [data_list, gaps] = ['data_list', 'gaps'].map((key) => merged(before?.[key], mine[key], theirs[key]));
  return { ...mine, data_list, ...(gaps && { gaps }) };
}

function mergedRows(before: Wire[] | undefined, mine: Wire[], theirs: Wire[]): Wire[] {
  const [old, own, known] = [before, mine, theirs].map(byKey);
  const kept = theirs
    .map((row) => merged(old.get(keyOf(row)), own.get(keyOf(row)), row))
    .filter((row) => row !== undefined);
  const added = mine.filter((row) => !known.has(keyOf(row)) && old.get(keyOf(row)) !== row);
  // Some lists start with the newest row.
  return added[0] === mine[0] ? [...added, ...kept] : [...kept, ...added];
}

/**
 * The slice to save: this tab's, with what other tabs have added to the lists above. `theirs` is the saved one, `before`
 * is this tab's as it was when it was last read or written.
 */
export function withOtherTabs<Name extends keyof RootState>(
  name: Name,
  before: RootState[Name],
  mine: RootState[Name],
  theirs: RootState[Name],
): RootState[Name] {
  if (theirs === before) return mine;
  const lists = (onlyHere[name] ?? []).map((key) => [key, merged(before[key], mine[key], theirs[key])]);
  return { ...mine, ...Object.fromEntries(lists) };
}
