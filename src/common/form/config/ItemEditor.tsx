/*
 * Draws the edit control that fits an item's type and turns each entry into a change of that item.
 * The new value is written straight into the item object, and `onChange` then tells the owner to
 * draw again, so no copy of the value is held here. Plain entries go through `set`. Radio, school
 * and student choices go through `choose`, which also runs the item's own callback, so that one
 * choice can change other fields.
 */
import { RadioGroup } from '@/common/controls';
import type { Hold } from '@/common/hooks';
import { PhotoField, toItem } from '@/common/media';
import type { Wire } from '@/core/types';
import { dayText } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import { FieldFrame, fieldLine } from '../FieldFrame';
import { FormField } from '../FormField';
import { SearchPicker } from '../fields';
import { ItemView } from './ItemView';
import type { ConfigFieldItem } from './items';
import { RelationTableField } from './RelationTableField';
import { searchSchools } from './schoolSearch';
import { searchStudents } from './studentSearch';

interface Props {
  /**
   * Edits are written into this object, so it must be the one in `items`: a copy would take the
   * entry while the list kept the old value.
   */
  item: ConfigFieldItem;
  /** All fields of the form. */
  items: ConfigFieldItem[];
  error?: string;
  fileSchema: string;
  hold: Hold;
  /** Called after a change to the items. */
  onChange: () => void;
}

/** A field in edit mode. */
export function ItemEditor({ item, items: all, error, fileSchema, hold, onChange }: Props) {
  const { type, label, placeholder, validation, value, items = [] } = item;
  // Does not run `item.onChange`: an item of type select, date or text cannot change other fields
  // through it.
  const set = (next: Wire) => {
    item.value = next;
    onChange();
  };
  /** For fields whose item has an `onChange`. */
  const choose = (next: Wire, master?: Wire) => {
    // The value is stored first, then the callback may change other items, and the redraw comes
    // last so that it shows both.
    item.value = next;
    item.onChange?.(next, all, master);
    onChange();
  };
  const look = { textTitle: label, placeholderText: placeholder, isNeed: validation?.required, error };

  // A read-only item never gets an input, whatever its type.
  if (item.onlyView) return type === 'file' ? null : <ItemView item={item} />;
  switch (type) {
    case 'input':
    case 'mobile':
    case 'textarea':
      // `maxLength` of the item counts for a textarea only, with 200 as the default. The other two
      // types have a fixed limit of 30.
      return (
        <FormField
          {...look}
          type={type === 'textarea' ? 'textArea' : 'input'}
          value={value}
          isPerson={item.isPerson}
          onChangeText={set}
          maxLength={type === 'textarea' ? (item.maxLength ?? 200) : 30}
          keyboardType={type === 'mobile' ? 'phone-pad' : 'default'}
        />
      );
    case 'date':
      return <FormField {...look} type="datePicker" value={value} onConfirm={(date) => set(dayText(new Date(date)))} />;
    case 'select': {
      // Compared as text, so a stored 2 finds the choice '2'. Without a match the picker gets
      // undefined. A new pick is stored as text, even if the choice has a number.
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
        <FieldFrame title={label} required={validation?.required} message={error}>
          <RadioGroup
            label={label}
            value={value}
            options={items}
            // The chosen one again changes nothing: other fields would be reset.
            onChange={(next) => sameValue(next, value) || choose(next)}
            style={fieldLine}
          />
        </FieldFrame>
      );
    case 'school-select':
      // The head is split off: `item.value` keeps the school without `master`, which only the
      // item's callback receives.
      return (
        <SearchPicker
          {...look}
          placeholderText={placeholder || label}
          value={value}
          load={searchSchools}
          onChange={({ master, ...school }) => choose(school, master)}
        />
      );
    case 'student-select':
      // A value without a label counts as no choice. `note` is dropped before the student is
      // stored.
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
      // The rows are stored as JSON text, the same form in which the table reads them.
      return (
        <FieldFrame title={label}>
          <RelationTableField value={value} onChange={(rows) => set(JSON.stringify(rows))} />
        </FieldFrame>
      );
    case 'file':
      return (
        <PhotoField
          title={label}
          required={validation?.required}
          photos={value || []}
          onChange={set}
          target={{ functionType: fileSchema }}
          toPhoto={toItem}
          hold={hold}
        />
      );
    default:
      return null;
  }
}
