import { useRef, useState } from 'react';
import { Platform, StyleSheet, type TextInput, View } from 'react-native';
import { QKColors, tone } from '@/common/theme';
import type { Wire } from '@/core/types';
import { dayText, serverDate, showDate } from '@/core/utils/dates';
import { shortened } from '@/core/utils/strings';
import { areaFrame, CountedTextArea } from './CountedTextArea';
import { FieldFrame, fieldLine, ValueLine } from './FieldFrame';
import type {
  DateProps,
  DateWheelProps,
  FormFieldProps,
  InputProps,
  LineProps,
  ManyOfListProps,
  OneOfListProps,
  TextAreaProps,
  TextProps,
  WheelProps,
} from './formFieldProps';
import { LineInput } from './LineInput';
import { ListSheet } from './ListSheet';
import { isAmong, isEmptyValue, labelOf, type PickerOption } from './options';
import { pickDate } from './pickers';
import { useLateValue } from './useLateValue';
import { useSheet } from './useSheet';
import { WheelSheet } from './WheelSheet';
import { wheelColumns, withHeld } from './wheelColumns';

const endTyping = () => undefined;

/** The labelled field of all forms. `type` selects the control, by default a text input, and with it the props. */
export const FormField = (props: FormFieldProps) => (
  <FieldFrame title={props.textTitle} required={props.isNeed} message={props.error} hint={props.hint}>
    {controlOf(props)}
  </FieldFrame>
);

function controlOf(props: FormFieldProps) {
  switch (props.type) {
    case 'textArea':
      return <TextArea {...props} />;
    case 'text':
      return <TextLine {...props} />;
    case 'datePicker':
    case 'datetimePicker':
      return <DateControl {...props} />;
    case 'dateWheelPicker':
      return <DateWheel {...props} />;
    case 'selectPicker':
      return <SelectPicker {...props} />;
    case 'pickerView':
      return <ListPicker {...props} />;
    default:
      return <TextControl {...props} />;
  }
}

function TextControl(props: InputProps) {
  const { value, editable = true, keyboardType = 'default', maxLength = 30, error } = props;
  const [focused, setFocused] = useState(false);
  const text = value == null ? '' : String(value);
  const input = useRef<TextInput>(null);
  const setTyped = useLateValue(input, text, focused);
  return (
    <View style={[styles.box, focused && styles.focused, !!error && styles.wrong, props.containerStyle]}>
      <LineInput
        ref={input}
        isPerson={props.isPerson}
        style={[styles.input, !editable && styles.disabled]}
        // Multiline, so that long texts wrap. The return key ends typing instead of adding a line.
        multiline
        numberOfLines={Platform.OS === 'web' ? 1 : undefined}
        blurOnSubmit
        returnKeyType={props.onSearch && 'search'}
        // Without a function, browsers add a line at the cursor, which would become a blank within the text.
        onSubmitEditing={props.onSearch ?? endTyping}
        scrollEnabled={false}
        aria-label={props.textTitle ?? props.placeholderText}
        value={text}
        onChangeText={(typed) => {
          setTyped(typed);
          props.onChangeText?.(typed);
        }}
        editable={editable}
        keyboardType={keyboardType}
        maxLength={maxLength || undefined}
        placeholder={props.placeholderText}
        placeholderTextColor={props.placeholderTextColor ?? tone.placeholder}
        underlineColorAndroid="transparent"
        onFocus={(event) => {
          setFocused(true);
          props.onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          setTyped('');
          props.onBlur?.(event);
        }}
      />
    </View>
  );
}

const TextLine = ({ value, textTitle, placeholderText = '', containerStyle, onPress }: TextProps) => {
  const text = value == null ? '' : String(value);
  return (
    <ValueLine
      name={textTitle}
      text={text || placeholderText}
      isPlaceholder={!text}
      icon={false}
      style={containerStyle}
      onPress={onPress}
    />
  );
};

const TextArea = ({ value, maxLength = 200, lines, error, containerStyle, ...props }: TextAreaProps) => (
  <View style={[styles.area, !!lines && styles.shortArea, !!error && styles.wrong, containerStyle]}>
    <CountedTextArea
      value={value == null ? '' : String(value)}
      onChangeText={props.onChangeText}
      placeholder={props.placeholderText}
      placeholderTextColor={props.placeholderTextColor}
      maxLength={maxLength || undefined}
      style={!!lines && { minHeight: 21 * lines, flex: undefined }}
      returnKeyType="done"
      blurOnSubmit={props.blurOnSubmit}
      onFocus={props.onFocus}
      onBlur={props.onBlur}
      aria-label={props.textTitle}
    />
  </View>
);

interface PickerLineProps extends LineProps {
  /** The chosen value as text. Empty: the placeholder is shown. */
  shown: string;
  isEmpty: boolean;
  onPress?: () => void;
}

/** The line that opens a picker. */
const PickerLine = ({ shown, isEmpty, placeholderText = '', ...props }: PickerLineProps) => (
  <ValueLine
    name={props.textTitle}
    text={isEmpty ? placeholderText : shortened(props.extra || shown, props.shownLength)}
    isPlaceholder={isEmpty}
    disabled={props.disabled}
    color={props.extraColor}
    icon={props.icoArrow}
    iconColor={props.iconColor}
    style={props.style}
    onPress={props.onPress}
  />
);

function DateControl({ type, value, date, ...props }: DateProps) {
  const isDay = type === 'datePicker';
  const open = async () => {
    const chosen = await pickDate({
      title: props.pickerTitle,
      mode: isDay ? 'date' : 'datetime',
      value: date ?? serverDate(value),
      min: props.minDate,
      max: props.maxDate,
    });
    if (chosen) props.onConfirm?.(String(chosen));
  };
  return (
    <PickerLine
      {...props}
      shown={showDate(value, isDay) || value || ''}
      isEmpty={!value}
      // A disabled field for date and time only looks disabled.
      onPress={props.disabled && isDay ? undefined : open}
    />
  );
}

function DateWheel({ value, minDate, onOk, ...props }: DateWheelProps) {
  const open = async () => {
    const chosen = await pickDate({ title: props.pickerTitle ?? props.textTitle, value, min: minDate });
    // The day that the field shows already isn't reported, as with other choices.
    if (chosen && (!value || dayText(chosen) !== dayText(value))) onOk?.(chosen);
  };
  const text = value ? dayText(value) : props.extra;
  return (
    <ValueLine name={props.textTitle} text={text || props.placeholderText || ''} isPlaceholder={!text} onPress={open} />
  );
}

/**
 * Whether the user confirmed what the field has already. That isn't reported: a new choice can replace the contents of
 * other fields, which the user may have edited. A wheel has no further columns beside a value that is no longer offered,
 * so fewer options than values can be chosen.
 */
const isUnchanged = (chosen: readonly PickerOption[], held: readonly Wire[]) =>
  !chosen.length === !held.length && chosen.every((option, at) => isAmong(option, held[at]));

function SelectPicker({ data: options = [], cols = 1, value, onOk, reportsSame, ...props }: WheelProps) {
  const held = isEmptyValue(value) ? [] : [value].flat();
  const data = withHeld(options, held, props.extra);
  const title = props.pickerTitle ?? props.textTitle;
  const { open, answer, draw } = useSheet(
    title,
    (chosen) => (!reportsSame && isUnchanged(chosen, held)) || onOk?.(chosen.map((option) => option.value)),
  );
  const labels = wheelColumns(data, cols, held)
    .map(({ options, index }) => options[index])
    .filter((option, column) => option && isAmong(option, held[column]))
    .map(labelOf);
  return (
    <>
      <PickerLine
        {...props}
        shown={labels.join(',')}
        isEmpty={held.length === 0}
        onPress={props.disabled ? undefined : open}
      />
      {draw(<WheelSheet title={title} data={data} cols={cols} value={held} onAnswer={answer} />)}
    </>
  );
}

function ListPicker(props: OneOfListProps | ManyOfListProps) {
  const { data = [], value } = props;
  const title = props.pickerTitle ?? props.textTitle ?? props.placeholderText;
  const held: Wire[] = [value].flat().filter((one) => one != null && one !== '');
  const { open, answer, draw } = useSheet(title, (chosen) => {
    if (props.mode === 'MULTI') props.onChange?.(chosen);
    else if (!isUnchanged(chosen, held)) props.onChange?.(chosen[0]);
  });
  const labels = held.map((one) => labelOf(one.label || one.title ? one : data.find((each) => isAmong(each, one))));
  return (
    <>
      <ValueLine
        name={props.textTitle}
        text={shortened(labels.join('、'), props.shownLength) || props.placeholderText || ''}
        isPlaceholder={held.length === 0}
        disabled={props.disabled}
        icon={props.icoArrow}
        iconColor={props.iconColor}
        style={props.containerStyle}
        onPress={props.disabled ? undefined : open}
      />
      {draw(<ListSheet {...props} title={title} multi={props.mode === 'MULTI'} onAnswer={answer} />)}
    </>
  );
}

const styles = StyleSheet.create({
  box: { ...fieldLine, minHeight: 40, justifyContent: 'center' },
  focused: { borderBottomColor: tone.brand },
  wrong: { borderColor: tone.danger, borderBottomColor: tone.danger },
  input: {
    paddingVertical: 9,
    // Below 16 points, browsers on phones zoom in on the field.
    fontSize: 16,
    lineHeight: 22,
    // In browsers, a text area only grows with its text if told to.
    ...(Platform.OS === 'web' && ({ fieldSizing: 'content', resize: 'none', outlineStyle: 'none' } as object)),
  },
  disabled: { color: QKColors.textColor99 },
  shortArea: { minHeight: 0, paddingBottom: 6 },
  area: { ...areaFrame, minHeight: 120, marginVertical: 8 },
});
