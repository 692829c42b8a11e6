import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Picture, QKColors, space } from '@/common/theme';
import type { UploadedFile } from '@/core/media';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { PhotoTile } from './PhotoTile';
import { addPhotos } from './photos';
import { previewPhoto } from './showPictures';

interface Props<Field> {
  /** The files at the start: earlier uploads or attachments of a record. Later changes are the field's own. */
  uploadFiles?: Wire[];
  /** Handed back in the reports. */
  field?: Field;
  /** What the files are for, such as "DRFiles". */
  fileSchema?: string;
  /** Nothing can be added. */
  isView?: boolean;
  onUploaded?: (field: Field, file: UploadedFile) => void;
  onDeleteFile?: (file: Wire) => void;
  /** The whole list, at the start and after each change; `replace` only after a deletion. */
  getUploadFiles?: (list: { field: Field; files: Wire[] }, replace?: boolean) => void;
}

/** A file's place on the server tells it apart: two photos can have one name. */
const identity = (file: Wire) => file.url || file.fullUrl;

/** The photos of a form: each is uploaded as soon as it is taken or chosen, opens on a tap and can be removed there. */
export function MediaUploadField<Field = undefined>(props: Props<Field>) {
  const { fileSchema = '', isView, onUploaded, onDeleteFile, getUploadFiles } = props;
  const field = props.field as Field;
  const [files, setFiles] = useState(props.uploadFiles ?? []);

  const report = useEffectEvent(() => {
    getUploadFiles?.({ field, files });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each list is reported once
  useEffect(() => {
    report();
  }, [files]);

  const add = async () => {
    const added = await addPhotos({ functionType: fileSchema });
    if (added.length === 0) return;
    setFiles((before) => [...before, ...added]);
    for (const file of added) onUploaded?.(field, file);
  };
  const remove = (file: Wire) => {
    const rest = files.filter((other) => identity(other) !== identity(file));
    onDeleteFile?.(file);
    setFiles(rest);
    getUploadFiles?.({ field, files: rest }, true);
  };

  return (
    <View style={styles.row}>
      {files.map((file, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: one photo can be there twice
        <PhotoTile key={`${identity(file)} ${index}`} photo={file} onPress={() => previewPhoto(file, remove)} />
      ))}
      {!isView && (
        <Pressable role="button" aria-label={QKI18n.get('添加图片')} onPress={add} style={styles.add}>
          <Picture name="icons.add_file" size={28} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  add: {
    width: 45,
    height: 45,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    borderWidth: 1,
    borderColor: QKColors.splitlineColor,
  },
});
