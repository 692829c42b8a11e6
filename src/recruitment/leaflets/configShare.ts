import { share } from '@/common/share';
import { shareTemp } from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import type { LeafletTemplate } from '@/core/store/tuiguan';
import { leafletUrls } from './leaflet';

/** Opens the share sheet for a leaflet, by its page and id. */
export function configShare(leaflet: Partial<LeafletTemplate>, url: string, id?: string, onDone?: () => void) {
  const { Title = '', Introduction, CoverImagePath = '' } = leaflet;
  return share(
    { title: Title, description: Introduction, imageUrl: CoverImagePath, webpageUrl: leafletUrls.sharedLink(url, id) },
    {
      isFullPath: true,
      infoID: leaflet.CustomizedID,
      // This request only counts the share, so a failure is ignored.
      shareClick: () => id && call(shareTemp(id)),
      callback: (close) => {
        close();
        onDone?.();
      },
    },
  );
}
