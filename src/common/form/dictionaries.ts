import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { loadDictionary, loadDistrictTree } from '@/core/actions/dictionary';
import { call, run } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { DictionaryEntry, DistrictNode } from '@/core/store/dic';
import { QKI18n } from '@/core/text';
import { awaitedList } from './awaited';
import type { PickerOption } from './options';

const builtIn: Record<string, readonly [string, string]> = {
  dic_Status: ['1', '0'],
  dic_YesNo: ['1', '0'],
  dic_Allow: ['1', '0'],
  dic_Sex: ['1', '2'],
};

const needsNoRequest = (name: string) => name in builtIn || name === 'dic_OrgType';

/** The options of a dictionary for pickers: with labels, and without the entry for "no choice". */
function dictionaryOptions(name: string, stored: readonly DictionaryEntry[] = []): PickerOption[] {
  const own = builtIn[name];
  if (own) {
    return own.map((value) => {
      const title = QKI18n.get(`${name}_${value}`);
      return { value, title, label: title, state: 1 };
    });
  }
  const noChoice = stored.findIndex(({ title, value }) => title && ['', 0].includes(value as string));
  return stored
    .map((entry) => ({ ...entry, value: entry.value ?? entry.Value, label: entry.label ?? entry.title ?? entry.Title }))
    .filter((_, at) => at !== noChoice);
}

/**
 * Loads what the store lacks, once per `query`, even if the response is an empty list. Returns the empty list to show
 * until then, which tells a picker whether it is loading or has failed.
 */
function useMissing<Option>(query: string, load: () => Promise<{ ok: boolean }> | false) {
  const [ended, setEnded] = useState<{ query: string; ok: boolean }>();
  const ok = ended?.query === query ? ended.ok : undefined;
  const isOpen = ok === undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `load` is new in every render
  useEffect(() => {
    if (!isOpen) return;
    let counts = true;
    void (load() || undefined)?.then((reply) => counts && setEnded({ query, ok: reply.ok }));
    return () => {
      counts = false;
    };
  }, [query, isOpen]);
  return useMemo(() => (ok ? [] : awaitedList<Option>(ok === false ? () => setEnded(undefined) : undefined)), [ok]);
}

/** The options of dictionaries, loaded if missing: `const { Grade } = useDictionaries('Grade')`. */
export function useDictionaries<Name extends string>(...names: Name[]): Record<Name, PickerOption[]> {
  const stored = useSelector((state: RootState) => state.dic.Dictionarys);
  const wanted = names.join();
  const meanwhile = useMissing<PickerOption>(wanted, () => {
    const missing = names.filter((name) => !needsNoRequest(name) && !stored[name]?.length);
    return missing.length > 0 && call(loadDictionary(missing));
  });
  return useMemo(() => {
    const optionsOf = (name: string) =>
      needsNoRequest(name) || stored[name]?.length ? dictionaryOptions(name, stored[name]) : meanwhile;
    return Object.fromEntries(wanted.split(',').map((name) => [name, optionsOf(name)])) as Record<Name, PickerOption[]>;
  }, [wanted, stored, meanwhile]);
}

const none: DistrictNode[] = [];

/** The request rejects in any case: with the tree, which can be empty, or with a failure. */
const loadTree = (country: string) =>
  run(loadDistrictTree(country)).then(
    () => ({ ok: false }),
    (tree: unknown) => ({ ok: Array.isArray(tree) }),
  );

/** The provinces, cities and districts of a country (see dictionary "Countrys"), for a picker with three columns. */
export function useDistricts(country: string | undefined): DistrictNode[] {
  const tree = useSelector((state: RootState) => (country ? state.dic.DistrictDictionarys[country] : undefined));
  const meanwhile = useMissing<DistrictNode>(country ?? '', () => !!country && !tree?.length && loadTree(country));
  if (!country) return none;
  return tree?.length ? tree : meanwhile;
}
