import type { ReactNode } from 'react';
import type { Hold } from '@/common/hooks';
import type { Wire } from '@/core/types';

/** An option. Dictionary entries keep their other properties. */
export interface Choice {
  value: string | number;
  label: string;
  [more: string]: Wire;
}

/** The options by name: the lists that are loaded with the records, and the dictionaries. */
export type Lists = Record<string, Choice[]>;

/** Passed to the `draw` function of a custom field. */
export interface FormState<Values, Row = Wire> {
  values: Values;
  /** Pass a function if the change depends on the present values, for example to add to a list. */
  set: (changes: Partial<Values> | ((values: Values) => Partial<Values>)) => void;
  /** The record as it was opened; {} for a new one. */
  row: Partial<Row>;
  lists: Lists;
  /** Makes a save wait for this work, such as an upload. Nothing is saved if it fails. */
  hold: Hold;
  /** The error of a required choice that is still missing after a press on "保存". */
  unchosen: (field: { name: string; label: string; required?: boolean; mayBeEmpty?: boolean }) => string | undefined;
}

interface Shown<Values> {
  /** The field is only shown while this returns true. */
  when?: (values: Values, row: Wire, lists: Lists) => boolean;
}

interface Named<Values> extends Shown<Values> {
  name: keyof Values & string;
  label: string;
  /** Shows a red "*". The form can't be saved before the text is filled in or the choice is made. */
  required?: boolean;
  /** The placeholder; by default "请输入" or "请选择" and the label. */
  hint?: string;
}

export interface TextField<Values> extends Named<Values> {
  type?: 'text';
  max?: number;
  /** Validates the text. An invalid one shows the message whose key is the name with "_error". */
  rule?: (text: string) => boolean;
  keyboard?: 'number-pad' | 'phone-pad' | 'email-address';
  /** A person's name, or a telephone or card number: saved and searched without needless blanks. */
  isPerson?: boolean;
  /** Several lines, with a counter. */
  long?: boolean;
  /** The message when saving without the required text. */
  missing?: string;
}

export interface ChoiceField<Values> extends Named<Values> {
  /** 'radio': two or three options in a row; 'wheel': a few options; 'pick': one of many; 'pickMany': several. */
  type: 'radio' | 'wheel' | 'pick' | 'pickMany';
  /** The options, or the name of their list. */
  options: Choice[] | string | ((row: Wire, lists: Lists) => Choice[]);
  /** The field holds the label of the option instead of its value. */
  holdsLabel?: boolean;
  /** For a `required` field: the record can be saved without a choice, so none is asked for. */
  mayBeEmpty?: boolean;
  /** Adds a search. */
  search?: boolean;
  /** Shows the `icon` of each option. */
  pictures?: boolean;
  /** The text of the button that confirms a 'pickMany'; by default "确定". */
  done?: string;
  /** Options for the present values of the record, which the list may lack. */
  known?: (row: Wire) => Choice[];
  /** Further changes after a choice, for example clearing the city after a change of country. */
  also?: (values: Values) => Partial<Values>;
}

/** A choice among too many options for a list: `load` searches on the server. The field holds the whole option. */
interface FoundField<Values> extends Named<Values> {
  type: 'find';
  /** Returns undefined after a failure. */
  load: (typed: string) => Promise<Partial<Choice>[] | undefined>;
  /** It finds nothing without a text: the picker opens with the keyboard instead of an empty list. */
  searchFirst?: boolean;
}

/** The field holds "yyyy-MM-dd". */
interface DateField<Values> extends Named<Values> {
  type: 'date';
  /** The title of the picker; by default "选择" and the label. */
  title?: string;
  /** The first date to choose; by default in 1900. */
  min?: Date;
}

/** A read-only value. */
export interface FixedField<Values, Row> extends Shown<Values> {
  type: 'fixed';
  /** Must be unique. */
  name: string;
  label: string;
  text: (row: Row) => string | undefined;
}

/** A custom field, which renders itself. */
interface OwnField<Values, Row> extends Shown<Values> {
  type: 'own';
  name: string;
  draw: (form: FormState<Values, Row>) => ReactNode;
}

export type Field<Values, Row = Wire> =
  | TextField<Values>
  | ChoiceField<Values>
  | FoundField<Values>
  | DateField<Values>
  | FixedField<Values, Row>
  | OwnField<Values, Row>;

export const isText = <Values, Row>(field: Field<Values, Row>): field is TextField<Values> =>
  !field.type || field.type === 'text';

const choice = (value: string, label: string): Choice => ({ value, label });

export const enabledOrNot = [choice('1', '启用'), choice('0', '停用')];
export const yesOrNo = [choice('1', '是'), choice('0', '否')];
/** For searches. */
export const anyStatus = [choice('-1', '全部'), choice('1', '开启'), choice('0', '停用')];
/** The options with "全部" before them. */
export const anyOf = (choices: Choice[]) => [choice('-1', '全部'), ...choices];
export const menOrWomen = [choice('1', '男'), choice('2', '女')];
