import type { ComponentProps, ReactNode } from 'react';
import type { StatusTag } from '@/common/controls';
import type { Confirmation } from '@/common/dialog';
import type { RouteName } from '@/common/navigation';
import type { ApiReply } from '@/core/ajax';
import type { Deferred } from '@/core/store/dispatch';
import type { PageSearch } from '@/core/store/lists';
import type { Wire } from '@/core/types';

type Operation = Deferred<Promise<ApiReply<Wire>>>;

/** An entry of a list to choose from. Dictionary entries keep what else they carry. */
export interface Choice {
  value: string | number;
  label: string;
  [more: string]: Wire;
}

/** The lists to choose from, by name: those that come with the records, and the dictionaries. */
export type Lists = Record<string, Choice[]>;

/** What a record's form says back: whether there is something new to load, and the values that were saved. */
export type Report = (result?: { is_changed?: boolean; saved?: Wire }) => void;

/** A label with its value. */
export type Fact = readonly [label: string, value: string | number | null | undefined];

export type Status = Pick<ComponentProps<typeof StatusTag>, 'text' | 'look'>;

/** A record in the list: its name, its state and the two or three facts that matter. */
export interface Card {
  title: string;
  /** In a lighter look after the title. */
  beside?: string;
  status?: Status;
  facts?: Fact[];
  /** A round picture at the left; without an address the first character of the name. */
  avatar?: { picture?: string | null; name?: string };
  /** Puts a sign after the title: 1 male, anything else female. */
  gender?: number;
  /** Under a thin line, beside the way to the form of `editsInList`. */
  foot?: string;
}

/** What a field of a form's own drawing gets. */
export interface FormState<Values, Row = Wire> {
  values: Values;
  /** What is to follow from the values of that moment, such as a list with one more, comes from a function. */
  set: (changes: Partial<Values> | ((values: Values) => Partial<Values>)) => void;
  /** The record as it was opened; {} for a new one. */
  row: Partial<Row>;
  lists: Lists;
  /** A save waits for this work, such as an upload, and doesn't happen when it gives false. */
  hold: (work: Promise<boolean>) => void;
}

interface Named<Values> {
  name: keyof Values & string;
  label: string;
  /** Draws the red "*". A text must then hold something before the form can be saved. */
  required?: boolean;
  /** The field is there only as long as this holds. */
  when?: (values: Values, row: Wire, lists: Lists) => boolean;
}

export interface TextField<Values> extends Named<Values> {
  type?: 'text';
  /** "请输入" and the label when absent. */
  hint?: string;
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
  /** "请选择" and the label when absent. */
  hint?: string;
  /** What the record itself says of the values it holds; goes before the list, which may lack them. */
  known?: (row: Wire) => Choice[];
  /** What changes with it, such as a place that belongs to another country. */
  also?: (values: Values) => Partial<Values>;
}

/** Holds "yyyy-MM-dd". */
export interface DateField<Values> extends Named<Values> {
  type: 'date';
  /** Above the wheel; "选择" and the label when absent. */
  title?: string;
  /** The first day to choose; in 1900 when absent. */
  min?: Date;
}

/** A field like no other: draws itself. */
export interface OwnField<Values, Row> {
  type: 'own';
  name: string;
  draw: (form: FormState<Values, Row>) => ReactNode;
  when?: (values: Values, row: Wire, lists: Lists) => boolean;
}

export type Field<Values, Row = Wire> =
  TextField<Values> | ChoiceField<Values> | DateField<Values> | OwnField<Values, Row>;

export const isText = <Values, Row>(field: Field<Values, Row>): field is TextField<Values> =>
  !field.type || field.type === 'text';

export interface SearchKind {
  fields: Field<Wire>[];
  /** What the fields start with, and what else goes into the condition. */
  start: Record<string, Wire>;
  /** The condition, when it isn't the fields as they are. */
  condition?: (values: Wire) => object;
}

export interface FormKind<Row, Values extends object> {
  /** What the fields hold at first; a new record gives {}. */
  start: (row: Partial<Row>, lists: Lists) => Values;
  /** The fields in groups. */
  fields: Field<NoInfer<Values>, Row>[][];
  /** What an existing record holds beyond its row: asked for when the form opens, and nothing is saved before it came. */
  late?: (row: Row) => Promise<Partial<NoInfer<Values>> | undefined>;
  /** Asked before a save, after the texts: says what is missing. */
  check?: (values: NoInfer<Values>, row: Partial<Row>) => string | false | undefined;
  /** A question to answer before the record is sent. */
  question?: (values: NoInfer<Values>, row: Partial<Row>) => Confirmation | undefined;
  save: (values: NoInfer<Values>, row: Partial<Row>, lists: Lists) => Operation;
  remove?: (row: Row) => Operation;
  /** False: this one can't be deleted. */
  canRemove?: (row: Row) => boolean;
  /** The question before deleting: '是否删除此…?', '友情提示' or one of its own. */
  removeWording?: 'whether' | 'friendly' | (() => Confirmation);
  /** What a success says: "保存成功" and "删除成功" when absent, nothing when empty. */
  savedText?: string;
  removedText?: string;
  /** How `check` speaks; 'info' when absent. */
  checkLook?: 'info' | 'fail';
  /** What a refusal without words says. */
  fallback?: string;
  removeFallback?: string;
  /**
   * Further buttons under the fields of an existing record, such as a password reset. `report` closes the form, unless
   * the user left it meanwhile or typed something that isn't saved.
   */
  actions?: { title: string; onPress: (row: Row, report: Report) => unknown }[];
}

/** Everything that sets one kind of record apart from the others. */
export interface RecordKind<Row, Values extends object> {
  /** Its word in titles and questions: "新增校区", "是否删除此校区?". */
  noun: string;
  /** Empty for a new record, which is {}. */
  idOf: (row: Row) => string | null | undefined;

  load: (query: PageSearch) => Operation;
  /** The condition of the first load, beside page and page size. */
  query?: object;
  /** The condition after "清除结果", when it is another one. */
  cleared?: object;
  /** 15 when absent. */
  pageSize?: number;
  /** A change leads back to page 1 instead of the page that was shown. */
  changeShowsPage1?: boolean;
  /** Rows that aren't to be shown are left out. */
  keeps?: (row: Row) => unknown;
  /** The lists to choose from that the reply brings along, and how each entry becomes a choice. */
  lists?: Record<string, (entry: Wire) => Choice | undefined>;
  /** Lists to choose from that have operations of their own. They are asked for once, when the list opens. */
  ownLists?: Record<string, { load: () => Operation; toChoice?: (entry: Wire) => Choice }>;
  /** Page 1 is asked for after them, whether they came or not. */
  ownListsFirst?: boolean;
  /** Dictionary groups, which then stand among the lists. */
  dictionaries?: string[];
  /** The header's icons wait for the first load, because the forms need its lists. */
  iconsWait?: boolean;
  emptyText?: string;
  /** What a search without results says. */
  notFoundText?: string;
  card: (row: Row, lists: Lists) => Card;

  /** Each card has its own way to the form. */
  editsInList?: boolean;
  /** The row is there before its record: its form says "新增". */
  isNew?: (row: Row) => boolean;

  /** The route that shows a record. Without it, or where `opensForm` says so, a tap opens the form. */
  detail?: RouteName;
  opensForm?: (row: Row) => boolean;
  facts?: (row: Row, lists: Lists) => Fact[];
  /** Drawn above and below the facts. */
  above?: (row: Row, lists: Lists) => ReactNode;
  below?: (row: Row, lists: Lists) => ReactNode;
  /** Grey lines at the end: who made it, who changed it. */
  notes?: (row: Row) => string[];
  /** True when absent. */
  canEdit?: (row: Row) => boolean;
  /** The form doesn't change what is shown but adds to it: the button is a plus. */
  editAdds?: boolean;

  search?: SearchKind;
  form: FormKind<Row, Values>;
  /** False: records are made elsewhere. */
  canAdd?: boolean;
}

/**
 * Describes a kind of record. Its types follow from the description, given that the arguments of `idOf` and `start` are
 * typed: the row from the one, the form's values from what the other gives.
 */
export const recordKind = <Row, Values extends object>(kind: RecordKind<Row, Values>) => kind;

/** A `Status` of 1, as number or digit, is on; everything else is off. */
export const statusOf = (status: unknown, on = '启用', off = '停用'): Status =>
  String(status) === '1' ? { text: on, look: 'success' } : { text: off };

const choice = (value: string, label: string): Choice => ({ value, label });

export const enabledOrNot = [choice('1', '启用'), choice('0', '停用')];
/** For searches. */
export const anyStatus = [choice('-1', '全部'), choice('1', '开启'), choice('0', '停用')];
export const yesOrNo = [choice('1', '是'), choice('0', '否')];
