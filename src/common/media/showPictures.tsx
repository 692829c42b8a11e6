import { View } from 'react-native';
import { showOverlay, Toast } from '@/common/dialog';
import { QKColors } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { later } from '../later';
import type { PictureEntry } from './addresses';

const black = <View style={{ flex: 1, backgroundColor: QKColors.darkText }} />;
const ImageViewer = later(() => import('./ImageViewer').then((m) => m.ImageViewer), black);
const PhotoPreview = later(() => import('./PhotoPreview').then((m) => m.PhotoPreview), black);

/** Opens the pictures over the whole screen, at the one of `currentShowIndex`. */
export function showPictures(icon: PictureEntry | PictureEntry[], currentShowIndex = 0) {
  showOverlay(
    (close) => (
      <ImageViewer
        icon={icon}
        currentShowIndex={currentShowIndex}
        onCancel={(saved) => {
          close();
          if (saved) Toast.info(QKI18n.get('保存相册成功'), 1);
        }}
      />
    ),
    { from: 'full', label: QKI18n.get('图片') },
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
    { from: 'full', label: QKI18n.get('图片') },
  );
}
