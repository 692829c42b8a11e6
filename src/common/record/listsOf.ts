import type { Wire } from '@/core/types';
import type { Lists } from './fields';
import type { RecordKind } from './kind';

/** The lists that a reply brings along; before the first one they are empty. */
export const listsOf = (lists: RecordKind<Wire, object>['lists'], data: Wire): Lists =>
  Object.fromEntries(
    Object.entries(lists ?? {}).map(([name, toChoice]) => [
      name,
      (data?.[name] ?? []).flatMap((entry: Wire) => toChoice(entry) ?? []),
    ]),
  );
