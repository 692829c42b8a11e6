import { useEffect, useRef, useState } from 'react';
import { toastShort } from '@/common/dialog';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import type { Choice, Lists } from './fields';
import { type RecordKind, wordsOf } from './kind';

const asChoice = (entry: Choice) => entry;

/** The lists to choose from that have operations of their own; one that doesn't come stays empty. */
export function useOwnLists<Row, Values extends object>(kind: RecordKind<Row, Values>) {
  const { ownLists = {} } = kind;
  const [lists, setLists] = useState<Lists>(() =>
    Object.fromEntries(Object.keys(ownLists).map((name): [string, Choice[]] => [name, []])),
  );
  const came = useRef<Promise<unknown>>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked for once
  useEffect(() => {
    came.current = Promise.all(
      Object.entries(ownLists).map(async ([name, { load, toChoice = asChoice }]) => {
        const { ok, rows, message } = await call(load(), QKI18n.get(wordsOf(kind).notLoaded));
        if (ok) setLists((old) => ({ ...old, [name]: rows.map(toChoice) }));
        else toastShort(message);
      }),
    );
  }, []);
  return { lists, came };
}
