import { StyleSheet } from 'react-native';
import { FieldFrame } from '@/common/form/FieldFrame';
import { space } from '@/common/theme';
import type { PictureEntry } from './addresses';
import { PhotoGrid, type PhotoLook } from './PhotoGrid';
import { previewPhoto } from './showPictures';
import { type PhotosOptions, usePhotos } from './usePhotos';

interface Props<Photo extends object> extends PhotosOptions<Photo>, PhotoLook<Photo> {
  /** If given, it is shown as a form field with a title. */
  title?: string;
  required?: boolean;
  /** The error below the field. */
  error?: string;
  /** Photos can be neither added nor removed. */
  readOnly?: boolean;
}

/** The photos of a form. Each is uploaded at once, opens on a tap and can be removed. */
export function PhotoField<Photo extends object>(props: Props<Photo>) {
  const { title, required, readOnly } = props;
  const { add, remove, isFull, progress } = usePhotos(props);
  const preview = (photo: Photo) => previewPhoto(photo as PictureEntry, () => remove(photo));
  const editing = !readOnly && {
    onPress: props.onPress ?? preview,
    onRemove: remove,
    onAdd: isFull ? undefined : () => void add(),
    progress,
  };
  const grid = <PhotoGrid {...props} {...editing} style={[!!title && styles.framed, props.style]} />;
  return title ? (
    <FieldFrame title={title} required={required} message={props.error}>
      {grid}
    </FieldFrame>
  ) : (
    grid
  );
}

const styles = StyleSheet.create({ framed: { paddingVertical: space.s } });
