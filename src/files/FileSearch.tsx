/*
 * Runs a search on the server and lets the user walk from the results into folders. A search hands
 * its request to `walk`, whose entries feed both the list and the selection. The depth of the walk
 * and the state of the selection decide which top bar is shown.
 */
import { useState } from 'react';
import { Page } from '@/common/controls';
import { SecondTapGuard } from '@/common/dialog';
import { ScreenBar, SearchBar } from '@/common/header';
import { useBackKey } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { fileFolderSearch } from '@/core/actions/files';
import { call } from '@/core/operation';
import { SelectionBar, SelectionHeader } from './bars';
import { FileList } from './FileList';
import { previewByExtension } from './fileRules';
import { useFolderWalk } from './useFolderWalk';
import { useSelection } from './useSelection';

/** Searches folders and files by name. The results are the top level from which folders can be opened. */
export function FileSearch({ navigation, params: { type, searchType } }: ScreenProps<'file_search'>) {
  const walk = useFolderWalk();
  const selection = useSelection(walk.entries, { refuses: { large: true }, endsWhenEmpty: true });
  const [search_text, setSearchText] = useState<string>();

  const search = async (text: string) => {
    const body = { pageIndex: 1, pageSize: 999, text, selfOrShare: type, searchType };
    // The reply holds folders and files in separate lists. They are joined into `rows`, folders
    // first; a reply without data gives an empty array.
    const request = call(fileFolderSearch(body), '调用失败').then((reply) => ({
      ...reply,
      rows: [...(reply.data?.folder_list ?? []), ...(reply.data?.file_list ?? [])],
    }));
    // The text is stored only after `start` has succeeded, so the highlighting matches the rows on
    // screen. Otherwise the former text and the selection stay.
    if (!(await walk.start(request, { keep: true }))) return;
    setSearchText(text);
    selection.end();
  };
  // Each step back ends the selection, even the one that leaves the screen because `walk.up()`
  // found no level to return to.
  const back = () => {
    selection.end();
    if (!walk.up()) navigation.goBack();
  };
  useBackKey(back);

  const bar = () => {
    // The search bar is replaced inside a folder and mounted anew on return, so `defaultText` has
    // to bring the searched text back. It takes the focus only before the first successful search.
    if (walk.curr_depth === 0) {
      return (
        <SearchBar
          autoFocus={search_text === undefined}
          defaultText={search_text}
          onSearch={search}
          onCancel={() => navigation.goBack()}
        />
      );
    }
    if (selection.active)
      return <SelectionHeader selection={selection} title={`已选择${selection.chosen.length}个文件`} />;
    return <ScreenBar title={walk.filename ?? '搜索列表'} onBack={back} />;
  };
  return (
    <Page white bar={bar()}>
      <FileList
        data_list={walk.entries}
        selection={selection}
        loading={walk.loading}
        searchText={search_text}
        onFolder={walk.gotoFolder}
        onFile={(file) =>
          navigation.navigate('ViewNewPictures', { lectures: [previewByExtension(file)], currentIndex: 0 })
        }
      />
      <SelectionBar selection={selection} />
      <SecondTapGuard key={`${walk.curr_depth} ${walk.filename}`} />
    </Page>
  );
}
