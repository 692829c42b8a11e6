import { useSelector } from 'react-redux';
import { Page } from '@/common/controls';
import { ScreenBar } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { fileCollectQuery } from '@/core/actions/files';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { RoundButtons, SelectionBar, SelectionHeader } from './bars';
import { FileList } from './FileList';
import { previewByKind } from './fileRules';
import { useSelection } from './useSelection';

/** The user's favourite files. Those of the last visit are shown until the list is loaded. */
export function FileCollection({ navigation }: ScreenProps<'file_collection'>) {
  const favourites = useSelector((state: RootState) => state.file.file_collect_list);
  const { loading, failed, reload } = useLoaded(() => call(fileCollectQuery()));
  const selection = useSelection(favourites);
  const isKnown = favourites.length > 0 || !(loading || failed);
  return (
    <Page white bar={selection.active ? <SelectionHeader selection={selection} /> : <ScreenBar title="资料收藏" />}>
      <FileList
        data_list={isKnown ? favourites : undefined}
        selection={selection}
        loading={loading && !isKnown}
        failure={failed ? '' : undefined}
        onRetry={reload}
        emptyTips="咦...您尚未收藏文件喔~"
        onFile={(file) => navigation.navigate('ViewNewPictures', { lectures: [previewByKind(file)], currentIndex: 0 })}
      >
        {!selection.active && <RoundButtons />}
      </FileList>
      <SelectionBar selection={selection} collects={false} />
    </Page>
  );
}
