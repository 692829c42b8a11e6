import type { Wire } from '../types';
import { dateFormat } from '../utils/dates';
import { NO_ID, sameValue } from '../utils/values';
import { slice } from './slice';

/** An item of the file library. */
export interface DeptFile {
  id: string | number;
  name: string;
  f_type?: 'folder' | 'file';
  /** "picture", "video", "audio", "document" and other kinds. */
  meta_type?: string;
  /** The extension with its dot. */
  file_type?: string;
  file_url?: string;
  play_url?: string;
  cover?: string;
  /** Kilobytes. */
  file_size?: number;
  file_size_str?: string;
  updatedDateStr?: string;
  /** Empty or the all-zero id at the root. */
  parent_id?: string;
  [further: string]: Wire;
}

export interface DownloadEntry extends DeptFile {
  download_begin_time?: string;
  download_end_time?: string;
  /** False while paused. */
  download_status?: boolean;
  /** Whole, 0 to 100. */
  download_percent?: number;
  /** Bytes received, as a number and as text. */
  download_sofar?: number;
  download_sofar_str?: string;
}

interface FileState {
  self_all_list: DeptFile[];
  self_root_list: DeptFile[];
  file_collect_list: DeptFile[];
  /** In the order of their adding; absent until the first. */
  file_loading_list?: DownloadEntry[];
  /** Newest first; absent until the first. */
  file_loaded_list?: DownloadEntry[];
  /** Incremented when entries are removed from `file_loaded_list`. */
  change_num: number;
}

const initial: FileState = { self_all_list: [], self_root_list: [], file_collect_list: [], change_num: 1 };

const now = () => dateFormat(new Date(), 'yyyy-MM-dd hh:mm:ss');
const isId = (id: string | number | undefined) => Boolean(id) && !sameValue(id, 0);
const isDownloadOf = (file: DeptFile) => (entry: DeptFile) =>
  (isId(file.id) && sameValue(entry.id, file.id)) || (Boolean(file.file_url) && entry.file_url === file.file_url);

function withoutFirst(entries: DownloadEntry[], isOut: (entry: DownloadEntry) => boolean) {
  const at = entries.findIndex(isOut);
  return at < 0 ? entries : entries.filter((_, index) => index !== at);
}

const fresh = { download_percent: 0, download_status: true, download_sofar: 0, download_sofar_str: '0K' };

/** The progress, if the entry comes from the download manager: files from the library have none. */
const progressOf = (file: DownloadEntry) =>
  Object.fromEntries(Object.keys(fresh).flatMap((key) => (file[key] === undefined ? [] : [[key, file[key]]])));

function queued(entries: DownloadEntry[], file: DownloadEntry): DownloadEntry[] {
  const at = entries.findIndex(isDownloadOf(file));
  if (at < 0) return [...entries, { ...file, ...fresh, download_begin_time: now() }];
  const { download_begin_time = now() } = entries[at];
  return entries.map((entry, index) => (index === at ? { ...entry, ...progressOf(file), download_begin_time } : entry));
}

export const file = slice<FileState>(initial, {
  // Downloads belong to the device: they are kept and continue.
  ORGANISATION_SWITCHED: (state) => ({ ...state, self_all_list: [], self_root_list: [], file_collect_list: [] }),
  LOADED_FILES_SELF: (state, { data }) => {
    const groups: { folder_list?: DeptFile[]; file_list?: DeptFile[] }[] = data.data_list ?? [];
    const all = groups
      .flatMap(({ folder_list, file_list }) => [...(folder_list ?? []), ...(file_list ?? [])])
      .map((item) => ({ ...item, key: item.id }));
    const root = all.filter(({ parent_id }) => !parent_id || parent_id === NO_ID);
    return { ...state, self_all_list: all, self_root_list: root };
  },
  FILE_COLLECT_LIST: (state, { data }) => ({ ...state, file_collect_list: data.data_list ?? [] }),
  SET_FILE_LOADING: (state, { data }) => {
    const files: DownloadEntry[] = data.data_list ?? [];
    if (!files.length) return state;
    return { ...state, file_loading_list: files.reduce(queued, state.file_loading_list ?? []) };
  },
  SET_FILE_LOADED: (state, { data }) => {
    const files: DownloadEntry[] = data.data_list ?? [];
    if (!files.length) return state;
    let loading = state.file_loading_list ?? [];
    let loaded = state.file_loaded_list ?? [];
    for (const finished of files) {
      loading = withoutFirst(loading, isDownloadOf(finished));
      if (!loaded.some((entry) => entry.file_url === finished.file_url)) {
        loaded = [{ ...finished, download_end_time: now() }, ...loaded];
      }
    }
    return { ...state, file_loading_list: loading, file_loaded_list: loaded };
  },
  REDUCE_FILE_LOADED: (state, { data }) => {
    // Attachments have no id and are identified by their URL.
    const isNamed = (id: string | number) => (entry: DownloadEntry) =>
      isId(entry.id) ? sameValue(entry.id, id) : entry.file_url === id;
    const ids: (string | number)[] = data.ids ?? [];
    if (!ids.length) return state;
    const file_loaded_list = ids
      .filter(isId)
      .reduce((entries, id) => withoutFirst(entries, isNamed(id)), state.file_loaded_list ?? []);
    return { ...state, file_loaded_list, change_num: (state.change_num || 1) + 1 };
  },
});
