import { StyleSheet, View } from 'react-native';
import { Toast } from '@/common/dialog';
import { QKColors } from '@/common/theme';
import { type PictureEntry, pictureAddress } from './addresses';
import { CornerButton } from './CornerButton';
import { ImageViewer } from './LazyImageViewer';

interface Props<Photo> {
  image: Photo;
  /** Must close the preview. */
  viewCallback: () => void;
  /** Absent: the photo can't be removed. */
  deleteCallback?: (image: Photo) => void;
}

/** One photo, full screen, with buttons to go back and perhaps to remove it. Opened by `previewPhoto`. */
export function PhotoPreview<Photo extends PictureEntry>({ image, viewCallback, deleteCallback }: Props<Photo>) {
  return (
    <View style={styles.page}>
      <ImageViewer
        icon={pictureAddress(image)}
        onCancel={(saved) => (saved ? Toast.info('保存成功') : viewCallback())}
      />
      <CornerButton picture="icons.return_white" label="返回" side="left" onPress={viewCallback} />
      {deleteCallback && (
        <CornerButton
          picture="icons.department_delete"
          label="删除"
          side="right"
          onPress={() => deleteCallback(image)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.darkText },
});
