/*
 * Opens pictures in overlays above the present screen, so no navigation is needed and they also
 * work on top of a dialog. Both functions hand the overlay's `close` to the viewer inside, which
 * decides when to call it.
 */
import { showOverlay, Toast } from '@/common/dialog';
import type { PictureEntry } from './addresses';
import { ImageViewer } from './LazyImageViewer';
import { PhotoPreview } from './PhotoPreview';

/** Opens pictures full screen, starting at `currentShowIndex`. */
export function showPictures(icon: PictureEntry | PictureEntry[], currentShowIndex = 0) {
  showOverlay(
    (close) => (
      <ImageViewer
        icon={icon}
        currentShowIndex={currentShowIndex}
        onCancel={(saved) => {
          // Closes in either case; only a truthy `saved` brings the toast.
          close();
          if (saved) Toast.info('保存相册成功', { seconds: 1 });
        }}
      />
    ),
    { from: 'full', label: '图片' },
  );
}

/** Opens a photo full screen. `remove` adds a button to remove it. */
export function previewPhoto<Photo extends PictureEntry>(image: Photo, remove?: (image: Photo) => void) {
  showOverlay(
    (close) => (
      <PhotoPreview
        image={image}
        viewCallback={close}
        deleteCallback={
          remove &&
          (() => {
            // Without `remove`, the preview gets no callback at all. With it, the caller receives
            // the same object it passed in, before the preview closes.
            remove(image);
            close();
          })
        }
      />
    ),
    { from: 'full', label: '图片' },
  );
}
