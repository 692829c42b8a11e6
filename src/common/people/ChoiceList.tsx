import type { ReactElement } from 'react';
import { NoOptions } from '../form/NoOptions';
import { ChoiceRow } from './ChoiceRow';
import { IndexedList, type Section } from './IndexedList';

/** What a row shows of its item. */
export interface Candidate {
  key: string;
  name: string;
  detail?: string;
  /** Absent: no profile picture; null: a person without one, shown by the first character of the name. */
  picture?: string | null;
  disabled?: boolean;
}

interface Props<Item> {
  /** Pass either `items` or `sections`. */
  items?: readonly Item[];
  sections?: readonly Section<Item>[];
  rowOf: (item: Item) => Candidate;
  /** The keys of the chosen items. */
  chosen: readonly string[];
  onPress: (item: Item) => void;
  single?: boolean;
  header?: ReactElement;
  /** By default a text that the list is empty, or whether `items` are loading or failed. */
  empty?: ReactElement;
  /** Wraps each row. */
  around?: (row: ReactElement, place: number) => ReactElement;
}

/** A list of people or things to choose from, as sections with an index or as a plain list. */
export function ChoiceList<Item>({
  items,
  sections,
  rowOf,
  chosen,
  onPress,
  single,
  header,
  empty,
  around,
}: Props<Item>) {
  return (
    <IndexedList
      sections={sections ?? [{ users: items }]}
      keyOf={(item) => rowOf(item).key}
      extraData={chosen}
      header={header}
      empty={empty ?? <NoOptions list={items} />}
    >
      {(item, place) => {
        const { key, ...words } = rowOf(item);
        const row = (
          <ChoiceRow
            {...words}
            single={single}
            chosen={!words.disabled && chosen.includes(key)}
            onPress={() => onPress(item)}
          />
        );
        return around?.(row, place) ?? row;
      }}
    </IndexedList>
  );
}
