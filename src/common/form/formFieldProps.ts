import type { StyleProp, TextInputProps, TextStyle, ViewStyle } from 'react-native';
import type { PictureName } from '@/common/theme';
import type { Wire } from '@/core/types';
import type { ListChoice } from './ListSheet';
import type { PickerOption } from './options';
import type { WheelChoice } from './WheelSheet';

/** The props of all fields. */
interface FieldProps {
  textTitle?: string;
  isNeed?: boolean;
  placeholderText?: string;
  /** An error. Replaces the `hint`. */
  error?: string;
  hint?: string;
}

interface TypingProps extends FieldProps, Pick<TextInputProps, 'onFocus' | 'onBlur'> {
  value?: string | number;
  onChangeText?: (text: string) => void;
  /** How many characters can be typed: by default 30, in a text area 200. 0 removes the limit. */
  maxLength?: number;
  placeholderTextColor?: TextStyle['color'];
  containerStyle?: StyleProp<ViewStyle>;
}

export interface InputProps extends TypingProps, Pick<TextInputProps, 'editable' | 'keyboardType'> {
  type?: 'input';
  /** Names a person or has a telephone or card number: `onChangeText` gets it as lists have it, without needless blanks. */
  isPerson?: boolean;
  /** Called for the return key, which then says "搜索". */
  onSearch?: () => void;
}

export interface TextAreaProps extends TypingProps {
  type: 'textArea';
  /** The height in lines, to make it lower than usual. */
  lines?: number;
  blurOnSubmit?: boolean;
}

/** A text that can't be edited. */
export interface TextProps extends FieldProps {
  type: 'text';
  value?: string | number;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The props of fields that open a picker. */
interface PickerProps extends FieldProps {
  pickerTitle?: string;
  disabled?: boolean;
  /** Cuts the shown value to this many characters. */
  shownLength?: number;
  /** False: no arrow, where space is short. */
  icoArrow?: PictureName | false;
  iconColor?: TextStyle['color'];
}

export interface LineProps extends PickerProps {
  /** Shown for the value, for example if `data` lacks the chosen option. */
  extra?: string;
  extraColor?: TextStyle['color'];
  style?: StyleProp<ViewStyle>;
}

/** A day, or a day and time. */
export interface DateProps extends LineProps {
  type: 'datePicker' | 'datetimePicker';
  /** "yyyy-MM-dd" or "yyyy-MM-dd hh:mm", or the date as a server sent it. */
  value?: string;
  /** Called with the full text of the date: `dayText(new Date(text))` is the new value. */
  onConfirm?: (text: string) => void;
  /** Where the picker opens. By default at the `value`, or without one at today. */
  date?: Date;
  minDate?: Date;
  maxDate?: Date;
}

/** A day that the screen holds as a `Date`. */
export interface DateWheelProps extends FieldProps {
  type: 'dateWheelPicker';
  value?: Date;
  onOk?: (date: Date) => void;
  minDate?: Date;
  pickerTitle?: string;
  /** Shown while there is no value. */
  extra?: string;
}

/** One of a few options on a wheel, or one in each of several columns. */
export interface WheelProps extends LineProps {
  type: 'selectPicker';
  data?: WheelChoice['data'];
  cols?: number;
  /** The chosen value as text, or a list with the value of each column. */
  value?: string | readonly Wire[];
  /** Called with the value of each column, if one has changed. */
  onOk?: (values: Wire[]) => void;
  /** Also reports a choice that stays the same: for a page without other fields, which then loads again. */
  reportsSame?: boolean;
}

interface ListProps extends PickerProps, Omit<ListChoice, 'title' | 'value' | 'multi' | 'onTicked'> {
  type: 'pickerView';
  containerStyle?: StyleProp<ViewStyle>;
}

/** One option of a list, which can be long. */
export interface OneOfListProps extends ListProps {
  mode?: undefined;
  value?: PickerOption | string | number;
  /** Called with another option, as it is in `data`. A method, so that it can take the type of these options. */
  onChange?(chosen: PickerOption): void;
}

/** Several options of a list. */
export interface ManyOfListProps extends ListProps {
  mode: 'MULTI';
  value?: readonly (PickerOption | string | number)[];
  onChange?(chosen: PickerOption[]): void;
}

type TypedProps =
  TextAreaProps | TextProps | DateProps | DateWheelProps | WheelProps | OneOfListProps | ManyOfListProps;

type NamesIn<Props> = Props extends unknown ? keyof Props : never;
/** The props that an input doesn't have. Without a `type`, they would compile if they weren't excluded. */
type NoInputProps = { [Name in Exclude<NamesIn<TypedProps>, keyof InputProps>]?: never };

export type FormFieldProps = TypedProps | (InputProps & NoInputProps);
