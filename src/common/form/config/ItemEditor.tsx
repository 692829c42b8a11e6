import { StyleSheet, Text, View } from 'react-native';
import { RadioGroup } from '@/common/controls';
import { MediaUploadField } from '@/common/media';
import { QKColors, space } from '@/common/theme';
import type { Wire } from '@/core/types';
import { dateFormat } from '@/core/utils/dates';
import { FieldFrame, fieldLine } from '../FieldFrame';
import { FormField } from '../FormField';
import { SearchPicker } from '../fields';
import { ItemView } from './ItemView';
import type { ConfigFieldItem } from './items';
import { RelationTableField } from './RelationTableField';
import { searchSchools } from './schoolSearch';
import { searchStudents } from './studentSearch';
import type { ConfigFormState } from './useConfigForm';

interface Props {
  item: ConfigFieldItem;
  form: ConfigFormState;
  fileSchema: string;
}

/** A field in edit mode. */
export function ItemEditor({ item, form, fileSchema }: Props) {
  const { type, label, placeholder, validation, value, items = [] } = item;
  const set = (next: Wire) => form.change(() => Object.assign(item, { value: next }));
  /** A choice that the screen wants to hear of. */
  const choose = (next: Wire, master?: Wire) =>
    form.change((all) => {
      item.value = next;
      item.onChange?.(next, all, master);
    });
  const look = { textTitle: label, placeholderText: placeholder, isNeed: validation?.required };

  switch (type) {
    case 'input':
    case 'mobile':
    case 'textarea': {
      if (item.onlyView) return <ItemView item={item} />;
      const control = type === 'textarea' ? 'textArea' : 'input';
      return (
        <View style={{ marginTop: item.marginTop }}>
          <FormField
            {...look}
            type={control}
            value={value}
            onChangeText={set}
            maxLength={type === 'textarea' ? item.maxLength : undefined}
            keyboardType={type === 'mobile' ? 'numeric' : 'default'}
          />
        </View>
      );
    }
    case 'date':
      return (
        <FormField
          {...look}
          type="datePicker"
          value={value}
          extra={value}
          onConfirm={(date) => set(dateFormat(new Date(date), 'yyyy-MM-dd'))}
        />
      );
    case 'select': {
      const held = items.find((choice) => String(choice.value) === String(value));
      return (
        <FormField
          {...look}
          type="selectPicker"
          data={items}
          value={held && String(held.value)}
          onOk={([picked]) => set(String(picked))}
        />
      );
    }
    case 'radio':
      return (
        <FieldFrame title={label} required={validation?.required}>
          <RadioGroup label={label} value={value} options={items} onChange={choose} style={fieldLine} />
        </FieldFrame>
      );
    case 'school-select':
      return (
        <SearchPicker
          {...look}
          placeholderText={placeholder || label}
          value={value}
          load={searchSchools}
          onChange={(school) => choose({ label: school.label, value: school.value }, school.master)}
        />
      );
    case 'student-select':
      return (
        <SearchPicker
          {...look}
          value={value?.label ? value : undefined}
          load={searchStudents}
          searchFirst
          searchHint="搜索学生"
          emptyText="无结果"
          onChange={({ note: _, ...student }) => choose(student)}
        />
      );
    case 'select-relation':
      return (
        <View style={styles.block}>
          <Text style={styles.caption}>{label}</Text>
          <RelationTableField value={value} onChange={(rows) => set(JSON.stringify(rows))} />
        </View>
      );
    case 'file':
      if ('onlyView' in item) return null;
      return (
        <FieldFrame title={label} required={validation?.required}>
          <MediaUploadField
            field={item.field}
            fileSchema={fileSchema}
            hold={form.hold}
            uploadFiles={form.filesOf(item)}
            onUploaded={(_, file) => form.addFile(item, file)}
            onDeleteFile={(file) => form.removeFile(item, file)}
            getUploadFiles={form.keepFiles}
          />
        </FieldFrame>
      );
    default:
      return null;
  }
}

const styles = StyleSheet.create({
  block: { paddingTop: space.m },
  caption: { paddingLeft: 11, fontSize: 13, lineHeight: 18, color: QKColors.default },
});
