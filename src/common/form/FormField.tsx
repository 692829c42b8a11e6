import { type ReactNode, useState } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { type PictureName, QKColors, tone } from '@/common/theme';
import type { Wire } from '@/core/types';
import { dayText } from '@/core/utils/dates';
import { shortened } from '@/core/utils/strings';
import { NoOptions } from './awaited';
import { areaFrame, CountedTextArea } from './CountedTextArea';
import type { DateMode } from './dateWheels';
import { FieldFrame, fieldLine, ValueLine } from './FieldFrame';
import { type ListChoice, ListSheet } from './ListSheet';
import { isAmong, isEmptyValue, labelOf, type PickerOption } from './options';
import { pickDate } from './pickers';
import { SheetFrame } from './SheetFrame';
import { TypingInput } from './TypingInput';
import { useSheet } from './useSheet';
import { type WheelChoice, WheelSheet } from './WheelSheet';
import { wheelColumns } from './wheelColumns';

type FieldType =
  'input' | 'text' | 'textArea' | 'datePicker' | 'datetimePicker' | 'dateWheelPicker' | 'selectPicker' | 'pickerView';

export interface FormFieldProps extends Pick<TextInputProps, 'editable' | 'keyboardType' | 'onFocus' | 'onBlur'> {
  /** By default a text input. */
  type?: FieldType;
  textTitle?: string;
  isNeed?: boolean;
  /** The text of an input, or the choice of a picker: a list of values, or records for a "pickerView". */
  value?: Wire;
  placeholderText?: string;
  placeholderTextColor?: TextStyle['color'];
  /** An error. Replaces the `hint`. */
  error?: string;
  hint?: string;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;

  onChangeText?: (text: string) => void;
  /** The maximum length: by default 30 for an input and 200 for a text area, where 0 removes the limit. */
  maxLength?: number;
  /** The height of a text area in lines, to make it lower than usual. */
  lines?: number;
  blurOnSubmit?: boolean;
  /** Called for the return key of a text input, which then says "搜索". */
  onSearch?: () => void;
  onPress?: () => void;

  /** The text shown for the chosen value. */
  extra?: string;
  extraColor?: TextStyle['color'];
  /** Cuts the shown value to this many characters. */
  maxlength?: number;
  disabled?: boolean;
  /** False: no arrow, where space is short. */
  icoArrow?: PictureName | false;
  iconColor?: TextStyle['color'];

  date?: Date;
  minDate?: Date;
  maxDate?: Date;
  /** Called with the full text of the date: `new Date(text)` parses it. */
  onConfirm?: (text: string) => void;

  data?: WheelChoice['data'];
  cols?: number;
  /** Called by a "selectPicker" with the values, one per column; by a "dateWheelPicker" with the date. */
  onOk?: (result: Wire) => void;

  mode?: 'MULTI';
  /** Called by a "pickerView" with the chosen record, or with a list of records in mode "MULTI". */
  onChange?: (result: Wire) => void;
  load?: ListChoice['load'];
  showSearch?: boolean;
  searchHint?: string;
  searchFirst?: boolean;
  pictures?: boolean;
  emptyText?: string;
  pickerTitle?: string;
  doneTitle?: string;
  disabledOk?: boolean;
  disabledCancel?: boolean;
}

/** The labelled field of all forms. `type` selects the control; the screen holds the value. */
export function FormField(props: FormFieldProps) {
  const { type, textTitle, isNeed, error, hint } = props;
  const Control = controls[type ?? 'input'];
  return (
    <FieldFrame title={textTitle} required={isNeed} message={error} hint={hint}>
      <Control {...props} />
    </FieldFrame>
  );
}

function TextControl(props: FormFieldProps) {
  const { value, onChangeText, editable = true, keyboardType = 'default', maxLength = 30, error } = props;
  const [focused, setFocused] = useState(false);
  return (
    <View style={[styles.box, focused && styles.focused, !!error && styles.wrong, props.containerStyle]}>
      <TypingInput
        style={[styles.input, !editable && styles.disabled]}
        // Multiline, so that long texts wrap. The return key ends typing instead of adding a line.
        multiline
        numberOfLines={Platform.OS === 'web' ? 1 : undefined}
        blurOnSubmit
        returnKeyType={props.onSearch && 'search'}
        onSubmitEditing={props.onSearch}
        scrollEnabled={false}
        aria-label={props.textTitle ?? props.placeholderText}
        value={value == null ? '' : String(value)}
        // In browsers, the return key adds a line all the same, and pasted text may have several.
        onChangeText={(text) => onChangeText?.(text.replaceAll('\n', ''))}
        editable={editable}
        keyboardType={keyboardType}
        maxLength={maxLength}
        placeholder={props.placeholderText}
        placeholderTextColor={props.placeholderTextColor ?? tone.placeholder}
        underlineColorAndroid="transparent"
        onFocus={(event) => {
          setFocused(true);
          props.onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          props.onBlur?.(event);
        }}
      />
    </View>
  );
}

const TextLine = ({ value, textTitle, placeholderText = '', containerStyle, onPress }: FormFieldProps) => {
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

const TextArea = ({ value, maxLength = 200, lines, error, containerStyle, ...props }: FormFieldProps) => (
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

/** The line that opens a picker: the text given by the screen, or that of the choice, or the placeholder. */
function PickerLine({ shown, ...props }: FormFieldProps & { shown?: string }) {
  const { value, extra, placeholderText = '', disabled } = props;
  const isEmpty = isEmptyValue(value) && !(value instanceof Date);
  return (
    <ValueLine
      name={props.textTitle}
      text={isEmpty ? placeholderText : shortened(extra || shown || '', props.maxlength)}
      isPlaceholder={isEmpty}
      disabled={disabled}
      color={props.extraColor}
      icon={props.icoArrow}
      iconColor={props.iconColor}
      style={props.style}
      onPress={props.onPress}
    />
  );
}

function DateControl({ mode, ...props }: Omit<FormFieldProps, 'mode'> & { mode: DateMode }) {
  const open = async () => {
    const { date: value, minDate: min, maxDate: max } = props;
    const chosen = await pickDate({ title: props.pickerTitle, mode, value, min, max });
    if (chosen) props.onConfirm?.(String(chosen));
  };
  // A disabled field for date and time only looks disabled.
  return <PickerLine {...props} onPress={props.disabled && mode === 'date' ? undefined : open} />;
}
const DatePicker = (props: FormFieldProps) => <DateControl {...props} mode="date" />;
const DatetimePicker = (props: FormFieldProps) => <DateControl {...props} mode="datetime" />;

function DateWheel({ value, minDate, onOk, ...props }: FormFieldProps) {
  const date: Date | undefined = value instanceof Date ? value : undefined;
  const open = async () => {
    const chosen = await pickDate({ title: props.pickerTitle ?? props.textTitle, value: date, min: minDate });
    if (chosen) onOk?.(chosen);
  };
  const text = date ? dayText(date) : props.extra;
  return (
    <ValueLine name={props.textTitle} text={text || props.placeholderText || ''} isPlaceholder={!text} onPress={open} />
  );
}

function SelectPicker({ data = [], cols = 1, value, onOk, ...props }: FormFieldProps) {
  const held = isEmptyValue(value) ? [] : [value].flat();
  const title = props.pickerTitle ?? props.textTitle;
  const { open, answer, draw } = useSheet(title, (chosen) => onOk?.(chosen.map((option) => option.value)));
  const labels = wheelColumns(data, cols, held)
    .map(({ options, index }) => options[index])
    .filter((option, column) => option && isAmong(option, held[column]))
    .map(labelOf);
  return (
    <>
      <PickerLine {...props} value={value} shown={labels.join(',')} onPress={props.disabled ? undefined : open} />
      {draw(
        data.length ? (
          <WheelSheet title={title} data={data} cols={cols} value={held} onAnswer={answer} />
        ) : (
          <SheetFrame title={title} onCancel={() => answer()}>
            <NoOptions list={data} />
          </SheetFrame>
        ),
      )}
    </>
  );
}

function ListPicker({ data = [], value, mode, onChange, ...props }: FormFieldProps) {
  const options = data as readonly PickerOption[];
  const multi = mode === 'MULTI';
  const title = props.pickerTitle ?? props.textTitle ?? props.placeholderText;
  const { open, answer, draw } = useSheet(title, (chosen) => onChange?.(multi ? chosen : chosen[0]));
  const held = [value].flat().filter((one) => one != null && one !== '');
  const labels = held.map((one) =>
    labelOf(one?.label || one?.title ? one : options.find((each) => isAmong(each, one))),
  );
  return (
    <>
      <ValueLine
        name={props.textTitle}
        text={shortened(labels.join('、'), props.maxlength) || props.placeholderText || ''}
        isPlaceholder={held.length === 0}
        disabled={props.disabled}
        icon={props.icoArrow}
        iconColor={props.iconColor}
        style={props.containerStyle}
        onPress={props.disabled ? undefined : open}
      />
      {draw(<ListSheet {...props} title={title} data={options} value={value} multi={multi} onAnswer={answer} />)}
    </>
  );
}

const controls: Record<FieldType, (props: FormFieldProps) => ReactNode> = {
  input: TextControl,
  text: TextLine,
  textArea: TextArea,
  datePicker: DatePicker,
  datetimePicker: DatetimePicker,
  dateWheelPicker: DateWheel,
  selectPicker: SelectPicker,
  pickerView: ListPicker,
};

const styles = StyleSheet.create({
  box: { ...fieldLine, minHeight: 40, justifyContent: 'center' },
  focused: { borderBottomColor: tone.brand },
  wrong: { borderColor: tone.danger, borderBottomColor: tone.danger },
  input: {
    paddingVertical: 9,
    // Below 16 points, browsers on phones zoom in on the field.
    fontSize: 16,
    lineHeight: 22,
    color: QKColors.default_color,
    // In browsers, a text area only grows with its text if told to.
    ...(Platform.OS === 'web' && ({ fieldSizing: 'content', resize: 'none', outlineStyle: 'none' } as object)),
  },
  disabled: { color: QKColors.textColor99 },
  shortArea: { minHeight: 0, paddingBottom: 6 },
  area: { ...areaFrame, minHeight: 120, marginVertical: 8 },
});
