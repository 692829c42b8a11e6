import { showOverlay, Toast } from '@/common/dialog';
import type { PictureEntry } from './addresses';
import { ImageViewer } from './LazyImageViewer';
import { PhotoPreview } from './PhotoPreview';

/** Opens the pictures over the whole screen, at the one of `currentShowIndex`. */
export function showPictures(icon: PictureEntry | PictureEntry[], currentShowIndex = 0) {
  showOverlay(
    (close) => (
      <ImageViewer
        icon={icon}
        currentShowIndex={currentShowIndex}
        onCancel={(saved) => {
          close();
          if (saved) Toast.info('保存相册成功', { seconds: 1 });
        }}
      />
    ),
    { from: 'full', label: '图片' },
  );
}

/** Opens one photo of a form or record over the whole screen. With `remove` it can be taken out there. */
export function previewPhoto<Photo extends PictureEntry>(image: Photo, remove?: (image: Photo) => void) {
  showOverlay(
    (close) => (
      <PhotoPreview
        image={image}
        viewCallback={close}
        deleteCallback={
          remove &&
          (() => {
            remove(image);
            close();
          })
        }
      />
    ),
    { from: 'full', label: '图片' },
  );
}
