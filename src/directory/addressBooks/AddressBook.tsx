import { type ReactElement, useEffect, useState } from 'react';
import { FilteredList, useFilteredList } from '@/common/filter';
import { BarButton } from '@/common/header';
import { call, type operation } from '@/core/operation';
import type { PageSearch } from '@/core/store/lists';
import { QKI18n } from '@/core/text';

type Query = { pageSize: number } & Record<string, unknown>;

export interface SearchFormProps {
  search: (criteria: object) => void;
  viewCallback: () => void;
}

interface Props<Row> {
  load: ReturnType<typeof operation<[PageSearch]>>;
  first: Query;
  /** The search after "清除结果". */
  cleared: Query;
  /** Mounted anew each time it opens. */
  searchForm: (props: SearchFormProps) => ReactElement;
  emptyTips?: string;
  /** Rows for which it returns false are hidden, but still count for the paging. */
  shows?: (row: Row) => boolean;
  children: (row: Row) => ReactElement;
}

/** A list to look up people or schools, with a search form above it. */
export function AddressBook<Row>({ load, first, cleared, searchForm: SearchForm, shows, ...look }: Props<Row>) {
  const [open, setOpen] = useState(false);
  const [searched, setSearched] = useState(false);
  const list = useFilteredList<Row, Query>({
    first,
    load: async (query, pageIndex) => ({ ...(await call(load({ ...query, pageIndex }))), pageSize: query.pageSize }),
    readOnly: true,
  });
  const rows = shows ? list.rows.filter(shows) : list.rows;
  let { state } = list;
  if (!rows.length && state === 'end') state = 'empty';
  // Further pages may have rows to show. The view only asks for them at the end of other rows.
  if (!rows.length && state === 'more') state = list.next ?? 'loading';
  useEffect(() => {
    if (!rows.length) void list.more();
  });
  const search = (criteria: object) => {
    setOpen(false);
    setSearched(true);
    list.startSearch({ ...list.search, ...criteria });
  };
  const clear = () => {
    setSearched(false);
    list.clear(cleared);
  };
  return (
    <>
      <FilteredList
        {...look}
        list={{ ...list, rows, state }}
        right={<BarButton title={QKI18n.get('Search')} icon="icons.search" onPress={() => setOpen(true)} />}
        onClear={searched ? clear : undefined}
      />
      {open && <SearchForm search={search} viewCallback={() => setOpen(false)} />}
    </>
  );
}
