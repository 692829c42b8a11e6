/*
 * Edits or shows a list of relatives, one row each. The rows are parsed once into state, which
 * leads from then on: a later `value` is not read. Entries and deletions go through `change`,
 * which updates the state and hands the whole list to the owner.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { LabelValueField } from '@/common/controls';
import { Picture, space } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { dayText } from '@/core/utils/dates';
import { guid } from '@/core/utils/values';
import { FormField } from '../FormField';
import { RELATIONS, type RelationRow, relationRows } from './relationRows';

interface Props {
  /** A list of rows as JSON text, only read on mount. */
  value?: string;
  /**
   * Gets all rows after an entry or a deletion. A row just added goes along with the next such
   * report.
   */
  onChange?: (rows: RelationRow[]) => void;
  isView?: boolean;
}

/** Family members: name, relation and birthday. */
export function RelationTableField({ value, onChange, isView }: Props) {
  // There is at least one row from the start, as `relationRows` returns an empty one if the text
  // has none.
  const [rows, setRows] = useState(() => relationRows(value));
  const change = (next: RelationRow[]) => {
    setRows(next);
    onChange?.(next);
  };
  // Rows are found by id, so ids must differ: two equal ones would both take the entry.
  const set = (id: string, changes: Partial<RelationRow>) =>
    change(rows.map((row) => (row.id === id ? { ...row, ...changes } : row)));

  // Called without its object from here on, so `get` must not rely on `this`.
  const text = QKI18n.get;
  // The first row has the button that adds, and the later ones have the button that deletes. The
  // first row therefore always stays and the list cannot become empty. The id as key keeps each
  // input with its own row when one above it is deleted.
  return rows.map(({ id, Name, Relation, Birthday }, index) =>
    isView ? (
      <View key={id} style={styles.row}>
        <LabelValueField label={text('姓名')} value={Name} containerStyle={styles.name} />
        <LabelValueField label={text('关系')} value={Relation} containerStyle={styles.relation} />
        <LabelValueField label={text('生日')} value={Birthday} containerStyle={styles.birthday} />
      </View>
    ) : (
      <View key={id}>
        <View style={styles.fields}>
          <View style={styles.name}>
            <FormField
              textTitle={text('姓名')}
              placeholderText={text('请输入')}
              isPerson
              value={Name}
              onChangeText={(typed) => set(id, { Name: typed })}
            />
          </View>
          <View style={styles.relation}>
            <FormField
              type="selectPicker"
              textTitle={text('关系')}
              placeholderText={text('请选择')}
              icoArrow={false}
              data={RELATIONS}
              value={Relation}
              onOk={([picked]) => set(id, { Relation: picked })}
            />
          </View>
          <View style={styles.birthday}>
            <FormField
              type="datePicker"
              textTitle={text('生日')}
              placeholderText={text('请选择')}
              icoArrow={false}
              value={Birthday}
              onConfirm={(date) => set(id, { Birthday: dayText(new Date(date)) })}
            />
          </View>
        </View>
        <Pressable
          role="button"
          aria-label={text(index === 0 ? '添加' : '删除')}
          style={styles.icon}
          // An empty row is not reported until something is entered in it.
          onPress={() =>
            index === 0 ? setRows([...rows, { id: guid() }]) : change(rows.filter((row) => row.id !== id))
          }
        >
          <Picture name={index === 0 ? 'icons.small_add' : 'icons.small_delete'} size={20} />
        </Pressable>
      </View>
    ),
  );
}

/**
 * The three columns share the width as 0.9 : 0.7 : 1.1 in both modes: of 270 free points they get
 * 90, 70 and 110. The 20 point picture sits in a press area of 44.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  // No gap: each field has space for a star on its left.
  fields: { flexDirection: 'row', marginLeft: -11 },
  name: { flex: 0.9 },
  relation: { flex: 0.7 },
  birthday: { flex: 1.1 },
  icon: { alignSelf: 'flex-end', width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
