import { StyleSheet, Text, View } from 'react-native';
import { LabelValueField } from '@/common/controls';
import { AttachmentList } from '@/common/media';
import { QKColors, space } from '@/common/theme';
import { fieldLine } from '../FieldFrame';
import { type ConfigFieldItem, shownValue } from './items';
import { RelationTableField } from './RelationTableField';

/** A field in view mode, or one that is never edited. */
export function ItemView({ item }: { item: ConfigFieldItem }) {
  const { type, label, value } = item;
  if (type === 'file' || type === 'select-relation') {
    return (
      <View style={styles.block}>
        <Text style={[styles.caption, type === 'file' && fieldLine]}>{label}</Text>
        {type === 'file' ? <AttachmentList files={value} hideLable /> : <RelationTableField value={value} isView />}
      </View>
    );
  }
  return <LabelValueField label={label} value={shownValue(item)} multine isPhone={item.isPhone} />;
}

const styles = StyleSheet.create({
  block: { paddingTop: space.m, gap: space.s },
  caption: { paddingBottom: space.s, fontSize: 13, color: QKColors.textColor99 },
});
