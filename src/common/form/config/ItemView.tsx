/*
 * Shows an item without any input. A family becomes a read-only table and a file field with files
 * becomes a list of attachments. Everything else, including a file field without files, is one
 * line of label and text.
 */
import { StyleSheet, View } from 'react-native';
import { LabelValueField } from '@/common/controls';
import { AttachmentList } from '@/common/media';
import { space } from '@/common/theme';
import { FieldFrame, fieldLine } from '../FieldFrame';
import { type ConfigFieldItem, shownValue } from './items';
import { RelationTableField } from './RelationTableField';

/** A field in view mode, or one that is read-only. */
export function ItemView({ item }: { item: ConfigFieldItem }) {
  const { type, label, value } = item;
  // The table reads its value only on mount. With the value as key, a changed text mounts a new
  // table instead of leaving the old rows on screen.
  if (type === 'select-relation')
    return (
      <FieldFrame title={label}>
        <RelationTableField key={value} value={value} isView />
      </FieldFrame>
    );
  if (type === 'file' && value?.length)
    return (
      <FieldFrame title={label}>
        <View style={styles.files}>
          <AttachmentList files={value} hideLable />
        </View>
      </FieldFrame>
    );
  // A file field that gets here has no files, so its text is empty.
  const text = type === 'file' ? '' : shownValue(item);
  return <LabelValueField label={label} value={text} multine isPhone={item.isPhone} containerStyle={styles.fact} />;
}

const styles = StyleSheet.create({
  files: { ...fieldLine, paddingTop: space.s, paddingBottom: space.m },
  // Aligned with the fields, which have space for a star.
  fact: { marginLeft: 11 },
});
