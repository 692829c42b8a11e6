import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { Page } from '@/common/controls';
import { SecondTapGuard } from '@/common/dialog';
import { BarButton, PathBar, ScreenBar, UnreadTabHeader } from '@/common/header';
import { useBackKey } from '@/common/hooks';
import { type ScreenProps, useNavigation } from '@/common/navigation';
import { folderAndFileShareQueryByParent } from '@/core/actions/files';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { isPrincipal } from '@/core/utils/people';
import { RoundButtons, SelectionBar, SelectionHeader } from './bars';
import { FileList } from './FileList';
import { gotoFile } from './fileRules';
import type { FilesRoutes } from './routes';
import { SelfFileBrowser } from './SelfFileBrowser';
import { useFolderWalk } from './useFolderWalk';
import { useSelection } from './useSelection';

export const SharedLibrary = ({ params }: ScreenProps<'file_index_new'>) => <FileLibrary link={params} />;
export const OwnLibrary = () => <FileLibrary withDepartment />;

interface Props {
  /** The folder that a link leads to. It counts as the top level. */
  link?: FilesRoutes['file_index_new'];
  /** Everybody gets a second tab with the files of their department. */
  withDepartment?: boolean;
}

/** The files shared with the user. Principals have two libraries: that of headquarters and that of their school. */
function FileLibrary({ link, withDepartment }: Props) {
  const navigation = useNavigation();
  const hasTwo = useSelector((state: RootState) => isPrincipal(state.user.userInfo));
  const [{ selectedIndex, place }, setShown] = useState({
    selectedIndex: 0,
    place: link?.parent_id ? link : undefined,
  });
  const inDepartment = !!withDepartment && selectedIndex === 1;
  const searchType = hasTwo ? selectedIndex : 1;
  const walk = useFolderWalk(searchType);
  const selection = useSelection(walk.entries, { refuses: { large: true, recordings: true } });

  const loadTop = () =>
    walk.start(call(folderAndFileShareQueryByParent(place?.parent_id, place?.id, place?.type, searchType), '调用失败'));
  const enterTab = useEffectEvent(() => inDepartment || loadTop());
  // biome-ignore lint/correctness/useExhaustiveDependencies: each tab has a top level of its own
  useEffect(() => void enterTab(), [selectedIndex]);

  const goBack2 = () => {
    selection.end();
    if (inDepartment || !walk.up()) navigation.goBack();
  };
  useBackKey(goBack2);

  const tabs = (withDepartment || hasTwo) && [
    { title: '总部资料' },
    { title: withDepartment ? '部门资料' : '盟校资料' },
  ];
  const search = () => navigation.navigate('file_search', { type: 1, searchType });
  const buttons = <RoundButtons favourites={withDepartment} />;
  return (
    <Page white>
      {selection.active && <SelectionHeader selection={selection} />}
      {/* Hidden instead of unmounted, so that the tabs keep their selection. */}
      <View style={selection.active && { display: 'none' }}>
        <ScreenBar
          title={walk.filename ?? '资料下载'}
          onBack={goBack2}
          right={!inDepartment && <BarButton title="搜索" icon="icons.search" onPress={search} />}
        >
          {tabs && (
            <UnreadTabHeader
              tabDatas={tabs}
              callback={(_, index) => setShown({ selectedIndex: index, place: undefined })}
            />
          )}
        </ScreenBar>
      </View>
      {/* The tabs replace the title, so the folder's name is here. It stays in selection mode: no row moves. */}
      {tabs && !inDepartment && !!walk.filename && <PathBar name={walk.filename} onPress={goBack2} />}
      {inDepartment ? (
        <SelfFileBrowser>{buttons}</SelfFileBrowser>
      ) : (
        <FileList
          data_list={walk.entries}
          selection={selection}
          loading={walk.loading}
          failure={walk.failure}
          onRetry={loadTop}
          onFolder={walk.gotoFolder}
          onFile={(file) => gotoFile(navigation, file)}
        >
          {!selection.active && buttons}
        </FileList>
      )}
      <SelectionBar selection={selection} />
      <SecondTapGuard key={`${walk.curr_depth} ${walk.filename}`} />
    </Page>
  );
}
