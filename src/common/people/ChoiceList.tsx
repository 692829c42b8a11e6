import type { ReactElement } from 'react';
import { NoOptions } from '../form/awaited';
import { ChoiceRow } from './ChoiceRow';
import { IndexedList, type Section } from './IndexedList';

/** What a row says of its item. */
export interface Candidate {
  key: string;
  name: string;
  detail?: string;
  /** Absent: no picture; null: a person without one. */
  picture?: string | null;
  disabled?: boolean;
}

interface Props<Item> {
  /** The one or the other. */
  items?: readonly Item[];
  sections?: readonly Section<Item>[];
  rowOf: (item: Item) => Candidate;
  /** The keys of what is ticked. */
  chosen: readonly string[];
  onPress: (item: Item) => void;
  single?: boolean;
  header?: ReactElement;
  /** When absent it says that there is nothing, or that the `items` are on their way or failed. */
  empty?: ReactElement;
  /** Draws something around each row. */
  around?: (row: ReactElement, place: number) => ReactElement;
}

/** People or things to tick: in sections with an index, or as they come. */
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
