import { type ReactNode, useState } from 'react';
import { useSelector } from 'react-redux';
import { SecondTapGuard } from '@/common/dialog';
import { PathBar } from '@/common/header';
import { useBackKey, useLoaded } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { folderAndFileSelfQuery } from '@/core/actions/files';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { sameValue } from '@/core/utils/values';
import { SelectionBar, SelectionHeader } from './bars';
import { FileList } from './FileList';
import { gotoFile, parentOf } from './fileRules';
import { useSelection } from './useSelection';

/** The files of the user's department. All are loaded at once, so opening a folder needs no request. */
export function SelfFileBrowser({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const all = useSelector((state: RootState) => state.file.self_all_list);
  const { loading, failed, reload: getData } = useLoaded(() => call(folderAndFileSelfQuery()));
  const [curr_id, setCurrId] = useState('');
  // A folder from the last visit may have been deleted.
  const folder = all.find(({ id }) => sameValue(id, curr_id));
  const curr_data_list = all.filter((entry) => sameValue(parentOf(entry), folder?.id));
  const selection = useSelection(curr_data_list);

  const up = () => folder && !selection.active && setCurrId(parentOf(folder));
  useBackKey(() => (folder ? up() : navigation.goBack()));

  const isKnown = all.length > 0 || !(loading || failed);
  return (
    <>
      {/* One of the two is always shown, so that no row moves when the user selects the first file. */}
      {selection.active ? (
        <SelectionHeader selection={selection} inner />
      ) : (
        <PathBar name={folder?.name ?? '部门资料'} onPress={folder && up} />
      )}
      <FileList
        data_list={isKnown ? curr_data_list : undefined}
        selection={selection}
        loading={loading && !isKnown}
        failure={failed ? '' : undefined}
        onRetry={getData}
        onFolder={({ id }) => setCurrId(String(id))}
        onFile={(file) => gotoFile(navigation, file)}
      >
        {!selection.active && children}
      </FileList>
      <SelectionBar selection={selection} />
      <SecondTapGuard key={curr_id} />
    </>
  );
}
