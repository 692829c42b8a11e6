import type { ComponentProps, ReactNode } from 'react';
import type { StatusTag } from '@/common/controls';
import type { Confirmation } from '@/common/dialog';
import type { RouteName } from '@/common/navigation';
import type { ApiReply } from '@/core/ajax';
import type { Deferred } from '@/core/store/dispatch';
import type { PageSearch } from '@/core/store/lists';
import type { Wire } from '@/core/types';
import type { Choice, Field, Lists } from './fields';

type Operation = Deferred<Promise<ApiReply<Wire>>>;

/** What a record's form says back: whether there is something new to load, and the values that were saved. */
export type Report = (result?: { is_changed?: boolean; saved?: Wire }) => void;

/** A label with its value. */
export type Fact = readonly [label: string, value: string | number | null | undefined, onPress?: () => void];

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

/** What the screens of a record say; each text is its own key. */
const usualWords = {
  /** An empty list. */
  empty: '暂无数据',
  /** A search without results; `empty` when absent. */
  notFound: '',
  /** Nothing is said when empty. */
  saved: '保存成功',
  deleted: '删除成功',
  /** Refusals that bring no words of their own. */
  notLoaded: 'loginFailed',
  notSaved: 'loginFailed',
  notDeleted: 'loginFailed',
};

export interface SearchKind {
  fields: Field<Wire>[];
  /** What the fields start with, and what else goes into the condition. */
  start: Record<string, Wire>;
}

interface FormKind<Row, Values extends object> {
  /** What the fields hold at first; a new record gives {}. */
  start: (row: Partial<Row>, lists: Lists) => Values;
  /** The fields in groups. */
  fields: Field<NoInfer<Values>, Row>[][];
  /** What an existing record holds beyond its row: asked for when the form opens, and nothing is saved before it came. */
  late?: (row: Row) => Promise<Partial<NoInfer<Values>> | undefined>;
  /** Asked before a save, after the texts: says what is missing. */
  check?: (values: NoInfer<Values>, row: Partial<Row>) => string | false | undefined;
  /** How `check` speaks; 'info' when absent. */
  checkLook?: 'info' | 'fail';
  /** A question to answer before the record is sent. */
  question?: (values: NoInfer<Values>, row: Partial<Row>) => Confirmation | undefined;
  save: (values: NoInfer<Values>, row: Partial<Row>, lists: Lists) => Operation;
  /** False: this one can't be deleted. */
  remove?: (row: Row) => Operation | false;
  /** The question before deleting, when it isn't "是否删除此…?". */
  removeQuestion?: Confirmation;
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
  /** What differs from the usual words. */
  words?: Partial<typeof usualWords>;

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

  /** Dictionary groups to choose from. */
  dictionaries?: string[];
  /** The lists to choose from that the reply brings along, and how each entry becomes a choice. */
  lists?: Record<string, (entry: Wire) => Choice | undefined>;
  /** Lists to choose from that have operations of their own. They are asked for once, when the list opens. */
  ownLists?: Record<string, { load: () => Operation; toChoice?: (entry: Wire) => Choice }>;
  /** Page 1 is asked for after them, whether they came or not. */
  ownListsFirst?: boolean;
  /** The header's icons wait for the first load, because the forms need its lists. */
  iconsWait?: boolean;

  card: (row: Row, lists: Lists) => Card;
  /** Each card has its own way to the form. */
  editsInList?: boolean;
  /** The route that shows a record. Without it a tap opens the form. */
  detail?: RouteName;
  /** The row is there before its record, which has nothing to show yet: a tap opens the form to make it. */
  isNew?: (row: Row) => boolean;

  facts?: (row: Row, lists: Lists) => Fact[];
  /** Drawn above and below the facts. */
  above?: (row: Row, lists: Lists) => ReactNode;
  below?: (row: Row, lists: Lists) => ReactNode;
  /** Grey lines at the end: see `stamp`. */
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

export const wordsOf = ({ words }: Pick<RecordKind<Wire, object>, 'words'>) => ({ ...usualWords, ...words });

/** A `Status` of 1, as number or digit, is how things should be; everything else stands out. */
export const statusOf = (status: unknown, on = '启用', off = '停用'): Status =>
  String(status) === '1' ? { text: on } : { text: off, look: 'danger' };

/** Who did something to a record, and when: "周明远　创建于2026-03-01". */
export const stamp = (who: string | undefined, done: '创建于' | '修改于', when: string | undefined) =>
  `${who ?? ''}\u3000${done}${when ?? ''}`;
