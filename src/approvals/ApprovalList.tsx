import { type ComponentProps, type ReactElement, useState } from 'react';
import { ChoiceCell, FilteredList, type FilteredRows, SearchCell } from '@/common/filter';
import { ApprovalSearch } from './ApprovalSearch';

export const PAGE_SIZE = 15;
export const NOT_FOUND = '没有搜索到符合条件的数据';

type Look = Pick<ComponentProps<typeof FilteredList>, 'emptyTips' | 'emptyPicture' | 'allLoadedText' | 'extraData'>;

interface Props<Row, Search> extends Look {
  list: FilteredRows<Row, Search>;
  /** False for a hidden tab: it renders nothing, but keeps its search. */
  show?: boolean;
  /** The field of the search that holds the keyword. */
  keyword: keyof Search;
  filters: { title: string; field: keyof Search; options: { label: string; value: string | number }[] }[];
  /** The search after "清除结果", if it differs from the initial one. */
  cleared?: Search;
  tipTitle?: string;
  children: (row: Row) => ReactElement;
}

/** The base of all approval lists: a keyword search and filters above the cards. */
export function ApprovalList<Row, Search extends object>(props: Props<Row, Search>) {
  const { show = true, keyword, filters, cleared, tipTitle, ...look } = props;
  const { list } = props;
  const [searching, setSearching] = useState(false);
  const [searched, setSearched] = useState(false);
  const ask = (field: keyof Search, value: unknown) => list.startSearch({ ...list.search, [field]: value });
  const search = (words: string) => {
    setSearching(false);
    setSearched(true);
    ask(keyword, words);
  };
  const clear = () => {
    setSearched(false);
    list.clear(cleared);
  };

  const cancel = () => {
    setSearching(false);
    void list.pullToRefresh();
  };

  if (!show) return null;
  if (searching) return <ApprovalSearch tipTitle={tipTitle} onSearch={search} onCancel={cancel} />;
  return (
    <FilteredList
      {...look}
      refreshableTitleRefreshEnd="数据已更新"
      onClear={searched ? clear : undefined}
      cells={
        <>
          <SearchCell keyword={list.search[keyword] as string} onPress={() => setSearching(true)} />
          {filters.map(({ field, ...cell }) => (
            <ChoiceCell
              {...cell}
              key={cell.title}
              value={list.search[field] as number}
              onChange={({ value }) => ask(field, value)}
            />
          ))}
        </>
      }
    />
  );
}
