import type { ReactNode } from 'react';
import type { Hold } from '@/common/hooks';
import type { Wire } from '@/core/types';

/** An entry of a list to choose from. Dictionary entries keep what else they carry. */
export interface Choice {
  value: string | number;
  label: string;
  [more: string]: Wire;
}

/** The lists to choose from, by name: those that come with the records, and the dictionaries. */
export type Lists = Record<string, Choice[]>;

/** What a field of a form's own drawing gets. */
export interface FormState<Values, Row = Wire> {
  values: Values;
  /** What is to follow from the values of that moment, such as a list with one more, comes from a function. */
  set: (changes: Partial<Values> | ((values: Values) => Partial<Values>)) => void;
  /** The record as it was opened; {} for a new one. */
  row: Partial<Row>;
  lists: Lists;
  /** A save waits for this work, such as an upload, and doesn't happen when it fails. */
  hold: Hold;
}

interface Shown<Values> {
  /** The field is there only as long as this holds. */
  when?: (values: Values, row: Wire, lists: Lists) => boolean;
}

interface Named<Values> extends Shown<Values> {
  name: keyof Values & string;
  label: string;
  /** Draws the red "*". A text must then hold something before the form can be saved. */
  required?: boolean;
  /** "请输入" or "请选择" and the label when absent. */
  hint?: string;
}

export interface TextField<Values> extends Named<Values> {
  type?: 'text';
  max?: number;
  /** Without it any text will do. What it refuses shows the text of the name with "_error". */
  rule?: (text: string) => boolean;
  keyboard?: 'number-pad' | 'phone-pad' | 'email-address';
  /** Room for several lines, with a counter. */
  long?: boolean;
  /** What a save without the required text says. */
  missing?: string;
}

export interface ChoiceField<Values> extends Named<Values> {
  /** 'radio': two or three choices side by side; 'wheel': a few in a row; 'pick': one of many; 'pickMany': a list. */
  type: 'radio' | 'wheel' | 'pick' | 'pickMany';
  /** The choices, or the name of their list. */
  options: Choice[] | string | ((row: Wire, lists: Lists) => Choice[]);
  /** The form holds the label of the entry in place of its value. */
  holdsLabel?: boolean;
  /** Offers a search among the choices. */
  search?: boolean;
  /** The list shows the `icon` of each entry. */
  pictures?: boolean;
  /** The button that ends the ticking of 'pickMany'; "确定" when absent. */
  done?: string;
  /** What the record itself says of the values it holds; goes before the list, which may lack them. */
  known?: (row: Wire) => Choice[];
  /** What changes with it, such as a place that belongs to another country. */
  also?: (values: Values) => Partial<Values>;
}

/** One of more entries than a list can hold: the server is asked for what is typed. Holds the entry whole. */
interface FoundField<Values> extends Named<Values> {
  type: 'find';
  /** Undefined when the server didn't say. */
  load: (typed: string) => Promise<Partial<Choice>[] | undefined>;
}

/** Holds "yyyy-MM-dd". */
interface DateField<Values> extends Named<Values> {
  type: 'date';
  /** Above the wheel; "选择" and the label when absent. */
  title?: string;
  /** The first day to choose; in 1900 when absent. */
  min?: Date;
}

/** What the form shows and nobody changes in it. */
export interface FixedField<Values, Row> extends Shown<Values> {
  type: 'fixed';
  /** Sets it apart from the others. */
  name: string;
  label: string;
  text: (row: Row) => string | undefined;
}

/** A field like no other: draws itself. */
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
/** Offers all of them, or one. */
export const anyOf = (choices: Choice[]) => [choice('-1', '全部'), ...choices];
export const menOrWomen = [choice('1', '男'), choice('2', '女')];
