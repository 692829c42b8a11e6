import { useRef, useState } from 'react';
import { toastShort } from '@/common/dialog';
import { awaitedList, useDictionaries } from '@/common/form';
import { useOnOpen } from '@/common/hooks';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import type { Choice, Lists } from './fields';
import { type RecordKind, wordsOf } from './kind';

const asChoice = (entry: Choice) => entry;

/** The lists of options in a response. Empty before the first one. */
const broughtBy = (data: Wire, lists: RecordKind<Wire, object>['lists'] = {}): Lists =>
  Object.fromEntries(
    Object.entries(lists).map(([name, toChoice]) => [
      name,
      (data?.[name] ?? []).flatMap((entry: Wire) => toChoice(entry) ?? []),
    ]),
  );

/** All options for the forms of a kind of record, whatever their source. */
export function useLists<Row, Values extends object>(kind: RecordKind<Row, Values>) {
  const { ownLists = {} } = kind;
  const dictionaries = useDictionaries(...(kind.dictionaries ?? [])) as Lists;
  const [loaded, setLoaded] = useState<Lists>(() => ({
    ...Object.fromEntries(Object.keys(ownLists).map((name): [string, Choice[]] => [name, awaitedList()])),
    ...broughtBy(undefined, kind.lists),
  }));
  const take = (more: Lists) => setLoaded((old) => ({ ...old, ...more }));

  const ownCame = useRef<Promise<unknown>>(undefined);
  useOnOpen(() => {
    const loadList = async (name: string) => {
      const { load, toChoice = asChoice } = ownLists[name]!;
      const { ok, rows, message } = await call(load(), QKI18n.get(wordsOf(kind).notLoaded));
      take({ [name]: ok ? rows.map(toChoice) : awaitedList(() => void loadList(name)) });
      if (!ok) toastShort(message);
    };
    ownCame.current = Promise.all(Object.keys(ownLists).map(loadList));
  });

  return {
    lists: { ...dictionaries, ...loaded },
    /** Passed to the detail screen, which gets the dictionaries itself. */
    loaded,
    ownCame,
    takeFrom: (data: Wire) => take(broughtBy(data, kind.lists)),
  };
}
