import { type ReactElement, useState } from 'react';
import { Text, View } from 'react-native';
import { Page } from '@/common/controls';
import { SearchBar } from '@/common/header';
import { type PagedList, PagedListView, usePagedList } from '@/common/list';
import type { PageSource } from '@/common/list/readPage';
import { useNavigation } from '@/common/navigation';
import { QKI18n } from '@/core/text';
import { look } from '../parts/look';
import type { Notice } from './notice';

/** A notice with the text key of the heading it is listed under. */
export type Found = Notice & { section: string };

/** Loads all results at once. Searching for an empty keyword does nothing. */
export function useNoticeSearch(load: (keyword: string) => PageSource<Found>) {
  const [asked, setAsked] = useState({ keyword: '', times: 0 });
  const list = usePagedList<Found>({
    load: () => load(asked.keyword),
    keyOf: (found) => found.section + found.NoticeID,
    pageSize: Number.POSITIVE_INFINITY,
    query: asked,
    enabled: asked.times > 0,
    // A notice is loaded again when it opens.
    readOnly: true,
  });
  return { list, search: (keyword: string) => keyword && setAsked({ keyword, times: asked.times + 1 }) };
}

interface Props {
  list: PagedList<Found>;
  search: (keyword: string) => void;
  emptyTips: string;
  renderHeader?: () => ReactElement | null;
  children: (found: Found) => ReactElement;
}

export function NoticeSearchPage({ list, search, children, ...words }: Props) {
  const navigation = useNavigation();
  return (
    <Page bar={<SearchBar autoFocus busy={list.refreshing} onSearch={search} onCancel={() => navigation.goBack()} />}>
      {list.state === 'waiting' ? (
        <Text style={look.hint}>{QKI18n.get('Empty')}</Text>
      ) : (
        <PagedListView list={list} contentContainerStyle={look.cards} {...words}>
          {(found, index) => (
            <View>
              {list.rows[index - 1]?.section !== found.section && (
                <Text role="heading" style={look.section}>
                  {QKI18n.get(found.section)}
                </Text>
              )}
              {children(found)}
            </View>
          )}
        </PagedListView>
      )}
    </Page>
  );
}
