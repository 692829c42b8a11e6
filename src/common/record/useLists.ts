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

/** The lists of options in a response. */
const broughtBy = (data: Wire, lists: RecordKind<Wire, object>['lists'] = {}): Lists =>
  Object.fromEntries(
    Object.entries(lists).map(([name, toChoice]) => [
      name,
      (data?.[name] ?? []).flatMap((entry: Wire) => toChoice(entry) ?? []),
    ]),
  );

/** Empty lists, for which pickers show whether they are loading or, with `retry`, have failed. */
const awaited = (names: string[], retry?: () => void): Lists =>
  Object.fromEntries(names.map((name) => [name, awaitedList(retry)]));

/**
 * All options for the forms of a kind of record, whatever their source. `given`: those that the previous screen had. A
 * list that it had not loaded by then is loaded here, since the given one stays empty.
 */
export function useLists<Row, Values extends object>(kind: RecordKind<Row, Values>, given: Lists = {}) {
  const { ownLists = {}, lists = {} } = kind;
  const dictionaries = useDictionaries(...(kind.dictionaries ?? [])) as Lists;
  const [missing] = useState(() => Object.keys(ownLists).filter((name) => !given[name]?.length));
  const [own, setOwn] = useState(() => awaited(missing));
  const [brought, setBrought] = useState<Lists>();

  const ownCame = useRef<Promise<unknown>>(undefined);
  useOnOpen(() => {
    const loadList = async (name: string) => {
      const { load, toChoice = asChoice } = ownLists[name]!;
      const take = (list: Choice[]) => setOwn((others) => ({ ...others, [name]: list }));
      take(awaitedList());
      const { ok, rows, message } = await call(load(), QKI18n.get(wordsOf(kind).notLoaded));
      take(ok ? rows.map(toChoice) : awaitedList(() => void loadList(name)));
      if (!ok) toastShort(message);
    };
    ownCame.current = Promise.all(missing.map(loadList));
  });

  return {
    /** With `retry`, the records failed to load, and the lists that come with them. */
    listsNow: (retry?: () => void): Lists => ({
      ...dictionaries,
      ...(brought ?? awaited(Object.keys(lists), retry)),
      ...given,
      ...own,
    }),
    /** Passed to the detail screen, which gets the dictionaries itself. */
    loaded: { ...brought, ...own },
    ownCame,
    takeFrom: (data: Wire) => setBrought(broughtBy(data, lists)),
  };
}
