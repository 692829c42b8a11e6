import { routes, screensOf } from '@/common/navigation/types';
import type { DeptFile } from '@/core/store/file';
import type { Wire } from '@/core/types';

/** A file for the preview. Files from the library keep their other fields, which the download needs. */
export interface PreviewItem {
  /** "img" or "video"; other types can't be previewed. */
  detail_type?: string;
  /** ".PNG" also counts as a picture. */
  file_type?: string;
  /** The picture, or the cover of a video. */
  thumb?: string;
  media_url?: string;
  /** Hides download, details and favourite. */
  only_view?: boolean;
  [further: string]: Wire;
}

export interface FilesRoutes {
  ViewNewPictures: {
    lectures: PreviewItem[];
    currentIndex: number;
    filename?: string;
    /** Called shortly after the preview has closed. */
    collbackgoback?: () => void;
    /** Only shows the download button. */
    isFromEmail?: boolean | 1;
  };
  /** With parameters: the folder that a link in an article leads to. */
  file_index_new: { id?: string; parent_id?: string; type?: string } | undefined;
  file_self_index: undefined;
  /** `files` are added to the queue; each needs `name` and `file_url`. */
  file_download: { files?: DeptFile[] } | undefined;
  /** `type`: 1 the shared library, 2 the department's files. `searchType`: which of a principal's two libraries. */
  file_search: { type: 1 | 2; searchType?: number };
  file_collection: undefined;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends FilesRoutes {}
}

const of = screensOf(() => import('./screens'));

export const filesRoutes = routes<FilesRoutes>({
  ViewNewPictures: { header: 'none', screen: of('ViewNewPictures') },
  file_index_new: { header: 'none', swipe: false, screen: of('SharedLibrary') },
  file_self_index: { header: 'none', screen: of('OwnLibrary') },
  file_download: { header: 'none', screen: of('DownloadManager') },
  file_search: { header: 'none', screen: of('FileSearch') },
  file_collection: { header: 'none', screen: of('FileCollection') },
});
