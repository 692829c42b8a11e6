/*
 * Connects a search bar with a paged list. A submitted text becomes `name`, which is both the
 * query of the list and an argument of `load`. Choosing a row and cancelling both end in
 * `viewCallback`, with or without a person; removing the panel is left to the parent.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Page, Tap } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { SearchBar } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import type { PageSource } from '@/common/list/readPage';
import { QKColors, space } from '@/common/theme';

interface Props<Person> {
  placeholder: string;
  /**
   * Gets an empty `name` until something is searched for, and must then return everybody.
   */
  load: (name: string, page: number) => PageSource<Person>;
  keyOf: (person: Person) => string | undefined;
  /** Called with the chosen person, or without one for "取消". */
  viewCallback: (person?: Person) => void;
  /** The content of a row, from left to right. */
  children: (person: Person) => ReactNode;
}

/** Finds people by name, in a full-screen overlay. Lists everybody until something is searched for. */
export function PersonSearchPanel<Person>({ placeholder, load, keyOf, viewCallback, children }: Props<Person>) {
  // The text last submitted, not what is being typed.
  const [name, setName] = useState('');
  const people = usePagedList<Person>({ load: (page) => load(name, page), query: name, keyOf, readOnly: true });
  const cancel = () => viewCallback();
  // Submitting the same text again wouldn't change the state and so wouldn't load anything, which
  // is why `onSearch` calls `reload` in that case.
  return (
    <Overlay from="full" label={placeholder} onClose={cancel}>
      <Page>
        <SearchBar
          isPerson
          autoFocus
          placeholder={placeholder}
          onSearch={(text) => (text === name ? people.reload() : setName(text))}
          onCancel={cancel}
        />
        <PagedListView list={people} wideRows emptyTips="没有搜索到符合条件的数据">
          {(person) => (
            <Tap row style={styles.person} onPress={() => viewCallback(person)}>
              {children(person)}
            </Tap>
          )}
        </PagedListView>
      </Page>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
});
