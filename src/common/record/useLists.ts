import { useEffect, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { loadDictionary } from '@/core/actions/dictionary';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { DictionaryEntry } from '@/core/store/dic';
import type { Wire } from '@/core/types';
import type { Choice, Lists, RecordKind } from './kind';

/** Some groups begin with an entry without a value, which stands for "all": nothing to choose in a form. */
const choicesOf = (entries: DictionaryEntry[] | undefined): Choice[] =>
  (entries ?? [])
    .map((entry) => ({ ...entry, value: entry.value ?? entry.Value ?? '', label: entry.title ?? entry.Title ?? '' }))
    .filter((entry) => entry.value !== '');

/** Dictionary groups as lists to choose from; those that the store lacks are asked for. */
export function useDictionaries(groups: string[] = []): Lists {
  const stored = useSelector((state: RootState) => state.dic.Dictionarys);
  const missing = groups.filter((group) => !stored[group]?.length).join(',');
  useEffect(() => {
    if (missing) call(loadDictionary(missing.split(',')));
  }, [missing]);
  const names = groups.join(',');
  return useMemo(
    () => Object.fromEntries(names.split(',').map((group) => [group, choicesOf(stored[group])])),
    [stored, names],
  );
}

/** The lists that a reply brings along; before the first one they are empty. */
export const listsOf = (lists: RecordKind<Wire, object>['lists'], data: Wire): Lists =>
  Object.fromEntries(
    Object.entries(lists ?? {}).map(([name, toChoice]) => [
      name,
      (data?.[name] ?? []).flatMap((entry: Wire) => toChoice(entry) ?? []),
    ]),
  );
