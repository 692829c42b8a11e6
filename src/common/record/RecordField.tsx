/*
 * Turns a field description into the matching control and connects it to the form. `RecordField`
 * picks the control by the field's type; choices go on to one of three components, which share
 * `optionsOf` to find their options. Values are read from `form.values` and changes go back
 * through `form.set`, except that text fields get their connection from `form.bind`. Nothing is
 * kept in local state, so the form remains the single source of what is shown.
 */
import { RadioGroup } from '@/common/controls';
import { DisabledCustomChildren, FieldFrame, FormField, SearchPicker } from '@/common/form';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { labelOfCode } from '@/core/utils/codes';
import { dayText, serverDate } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import { type Choice, type ChoiceField, type Field, isText } from './fields';
import type { Form } from './useRecordFields';

interface Props<Kind> {
  field: Kind;
  form: Form;
}

/** Text fields need a limit, and no record has longer texts. */
const NO_LIMIT = 2000;

/** Renders a field from its description. */
export function RecordField({ field, form }: Props<Field<Wire>>) {
  // The condition is checked on each render with the current values, so a field can come and go
  // while others are edited. Hiding it doesn't remove its value from the form.
  if (field.when && !field.when(form.values, form.row, form.lists)) return null;
  // A field of this type draws everything itself, including any title, so it returns before the
  // label is looked up.
  if (field.type === 'own') return <>{field.draw(form)}</>;

  const title = QKI18n.get(field.label);
  if (field.type === 'fixed') {
    // `||` is used so that an empty text also shows 暂无, not just a missing one.
    return <DisabledCustomChildren extra={field.text(form.row) || '暂无'}>{title}</DisabledCustomChildren>;
  }
  const { name, label, required } = field;
  if (isText(field)) {
    return (
      <FormField
        type={field.long ? 'textArea' : 'input'}
        textTitle={title}
        isNeed={required}
        {...form.bind(field)}
        placeholderText={QKI18n.get(field.hint ?? `请输入${label}`)}
        maxLength={field.max ?? NO_LIMIT}
        keyboardType={field.keyboard}
        isPerson={field.isPerson}
      />
    );
  }
  // The form holds the day as text while the picker works with a `Date`: `serverDate` converts on
  // the way in and `dayText` on the way out. Unless the field sets `min`, the earliest day is 1
  // January 1900, as months count from 0.
  if (field.type === 'date') {
    const heading = QKI18n.get(field.title ?? `选择${label}`);
    return (
      <FormField
        type="dateWheelPicker"
        textTitle={title}
        isNeed={required}
        error={form.unchosen(field)}
        value={serverDate(form.values[name])}
        placeholderText={heading}
        pickerTitle={heading}
        minDate={field.min ?? new Date(1900, 0, 1)}
        onOk={(day: Date) => form.set({ [name]: dayText(day) })}
      />
    );
  }
  if (field.type === 'find') {
    return (
      <SearchPicker
        textTitle={title}
        isNeed={required}
        placeholderText={QKI18n.get(field.hint ?? `请选择${label}`)}
        error={form.unchosen(field)}
        load={field.load}
        searchFirst={field.searchFirst}
        value={form.values[name]}
        onChange={(found) => form.set({ [name]: found })}
      />
    );
  }
  if (field.type === 'radio') return <RadioField field={field} form={form} />;
  // Whatever is neither a wheel nor handled above ends up in `PickField`. A new field type needs
  // its own branch before this line.
  return field.type === 'wheel' ? <WheelField field={field} form={form} /> : <PickField field={field} form={form} />;
}

/**
 * Options come in three forms: the name of a list in `form.lists`, a function of the record and
 * the lists, or the array itself. A named list that isn't there yet counts as empty, so the field
 * can render before its options have loaded.
 */
const optionsOf = ({ options }: Pick<ChoiceField<Wire>, 'options'>, form: Form): Choice[] => {
  if (typeof options === 'string') return form.lists[options] ?? [];
  return typeof options === 'function' ? options(form.row, form.lists) : options;
};

/**
 * Only the labels are translated. The option values stay as they are, and they are what the form
 * stores.
 */
const RadioField = ({ field, form }: Props<ChoiceField<Wire>>) => (
  <FieldFrame title={QKI18n.get(field.label)} required={field.required} message={form.unchosen(field)}>
    <RadioGroup
      label={QKI18n.get(field.label)}
      value={form.values[field.name]}
      options={optionsOf(field, form).map((option) => ({ ...option, label: QKI18n.get(option.label) }))}
      onChange={(value) => form.set({ [field.name]: value })}
    />
  </FieldFrame>
);

/**
 * A choice from a wheel. The control expects an array, so the held value is wrapped on the way in
 * and the first element is taken out in `onOk`. The text shown is looked up in the record's
 * `known` options and the regular ones; if neither has the value, the value itself is shown.
 */
function WheelField({ field, form }: Props<ChoiceField<Wire>>) {
  const { name, label, required } = field;
  const held = form.values[name];
  const options = optionsOf(field, form);
  return (
    <FormField
      type="selectPicker"
      textTitle={QKI18n.get(label)}
      isNeed={required}
      error={form.unchosen(field)}
      data={options}
      value={sameValue(held, '') ? [] : [held]}
      // The value of a record may be missing in the options.
      extra={labelOfCode([...(field.known?.(form.row) ?? []), ...options], held) ?? String(held ?? '')}
      placeholderText={QKI18n.get(field.hint ?? `请选择${label}`)}
      onOk={([value]) => form.set({ [name]: value })}
    />
  );
}

/**
 * A choice from a list, of one option or many. The form stores bare values or labels while the
 * picker works with whole options, so this translates in both directions.
 */
function PickField({ field, form }: Props<ChoiceField<Wire>>) {
  const { name, label, required, type, holdsLabel, search, also } = field;
  const options = optionsOf(field, form);
  const many = type === 'pickMany';
  // With `holdsLabel` the form stores the option's label instead of its value. Reading and writing
  // both go through this function, so they can't disagree.
  const heldOf = (option: Choice) => (holdsLabel ? option.label : option.value);
  // Brings one value, several or none into a single array: 5 becomes [5], undefined becomes [] and
  // [1, null, 2] becomes [1, 2]. The comparisons are explicit so that 0 survives.
  const held = [form.values[name]].flat().filter((value) => value != null && value !== '');
  // The value of a record may be missing in the options, or only appear once they are loaded.
  const known = [...(field.known?.(form.row) ?? []), ...options];
  // A value found nowhere becomes its own option: 7 turns into value 7 with the label "7". It
  // stays visible and isn't lost when the user adds another choice and the whole list is written
  // back.
  const chosen = held.map(
    (value) => known.find((option) => sameValue(heldOf(option), value)) ?? { value, label: String(value) },
  );
  // Takes a list in both modes. A single choice stores its first element, and an empty multiple
  // choice stores [].
  const choose = (records: Choice[]) => {
    const values = records.map(heldOf);
    const changes = { [name]: many ? values : values[0] };
    // `also` sees the form with the new choice already in it, and can return changes to other
    // fields. They are spread last, so they win over the choice itself if they name the same
    // field. Everything goes into one `set` call.
    form.set({ ...changes, ...also?.({ ...form.values, ...changes }) });
  };
  const look = {
    textTitle: QKI18n.get(label),
    isNeed: required,
    error: form.unchosen(field),
    showSearch: search,
    data: options,
    placeholderText: QKI18n.get(field.hint ?? `请选择${label}`),
    pictures: field.pictures,
  };
  // The two modes differ in shape: several choices pass arrays in and out, while a single one
  // passes an option, or undefined when nothing is held, and wraps the answer for `choose`.
  return many ? (
    <FormField
      {...look}
      type="pickerView"
      mode="MULTI"
      value={chosen}
      doneTitle={QKI18n.get(field.done ?? 'OK')}
      onChange={choose}
    />
  ) : (
    <FormField {...look} type="pickerView" value={chosen[0]} onChange={(record: Choice) => choose([record])} />
  );
}
