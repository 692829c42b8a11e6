import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface FilesRoutes {
  ViewNewPictures: Wire;
  file_index_new: Wire;
  file_self_index: Wire;
  file_download: Wire;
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
