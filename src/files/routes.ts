import { routes } from '@/common/navigation/types';
import type { DeptFile } from '@/core/store/file';
import type { Wire } from '@/core/types';

export interface FilesRoutes {
  ViewNewPictures: Wire;
  /** With parameters: the place that a link in an article names. */
  file_index_new: { id?: string; parent_id?: string; type?: string } | undefined;
  file_self_index: Wire;
  /** `files` join the queue; each needs `name` and `file_url`. */
  file_download: { files?: DeptFile[] } | undefined;
  file_search: Wire;
  file_collection: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends FilesRoutes {}
}

export const filesRoutes = routes<FilesRoutes>({
  ViewNewPictures: { header: 'none' },
  file_index_new: { header: 'none', swipe: false },
  file_self_index: { header: 'none' },
  file_download: { header: 'none' },
  file_search: { header: 'none' },
  file_collection: { header: 'none' },
});
