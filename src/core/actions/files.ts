import { operation, withList, withNothing } from '../operation';
import type { Action, Deferred } from '../store/dispatch';
import type { DownloadEntry } from '../store/file';

/** The content of a folder of the shared library, or of its top level. `parent_folder` is the folder itself. */
export const folderAndFileShareQueryByParent = operation<
  [parentFolderId?: string, id?: string, type?: string, searchType?: number | string]
>({
  path: 'deptFile/folderAndFileSharedListByParent',
  body: (parentFolderId, id, type, searchType) => ({ parentFolderId, id, type, searchType }),
  action: withList('LOADED_FILES_SHARE'),
});

export const folderAndFileSelfQuery = operation({
  path: 'deptFile/folderAndFileSelfList',
  body: () => ({}),
  action: withList('LOADED_FILES_SELF'),
});

export const fileCollectQuery = operation({
  path: 'deptFile/fileCollectList',
  body: () => ({}),
  action: withList('FILE_COLLECT_LIST'),
});

/** `fileId`: one id, or several joined with ","; `isDel`: true removes them from the favourites. */
export const fileCollectAdd = operation<[fileId: string, isDel?: boolean]>({
  path: 'deptFile/addFileCollectRecord',
  writes: true,
  body: (fileId, isDel) => ({ fileId, isDel }),
  action: withNothing('ADDED_FILE_COLLECT'),
});

/** Whether the file is a favourite: the reply's `data.is_collected`. */
export const fileCollectCheck = operation({
  path: 'deptFile/checkFileCollected',
  body: (fileId: string) => ({ fileId }),
});

/** `text`: the name searched for. The reply's `data` holds `folder_list` and `file_list`. */
export const fileFolderSearch = operation({
  path: 'deptFile/fileSearchByName',
  body: (search: { text: string }) => search,
  action: withList('FILE_SEARCH_LIST'),
});

/** Adds files to the download queue, or updates the progress of those in it. */
export const setLoading =
  (files: DownloadEntry[]): Deferred<object> =>
  (dispatch) => {
    dispatch({ type: 'SET_FILE_LOADING', data: { data_list: files } });
    return {};
  };

/** Moves files from the download queue to the downloaded ones. */
export const setLoaded = (files: DownloadEntry[]): Action => ({ type: 'SET_FILE_LOADED', data: { data_list: files } });

/** Removes files from the list of downloaded ones. */
export const reduceLoaded = (ids: (string | number)[]): Action => ({ type: 'REDUCE_FILE_LOADED', data: { ids } });
