import type { ComponentProps, ReactNode } from 'react';
import type { StatusTag } from '@/common/controls';
import type { Confirmation } from '@/common/dialog';
import type { RouteName } from '@/common/navigation';
import type { ApiReply } from '@/core/ajax';
import type { Write } from '@/core/operation';
import type { Deferred } from '@/core/store/dispatch';
import type { PageSearch } from '@/core/store/lists';
import type { Wire } from '@/core/types';
import type { Choice, Field, Lists } from './fields';

type Operation = Deferred<Promise<ApiReply<Wire>>>;

/** Called by a form when it closes: whether the list must reload, and the saved values. */
export type Report = (result?: { is_changed?: boolean; saved?: Wire }) => void;

/** A label with its value. */
export type Fact = readonly [label: string, value: string | number | null | undefined, onPress?: () => void];

export type Status = Pick<ComponentProps<typeof StatusTag>, 'text' | 'look'>;

/** A record in the list: its name, its status and the two or three most important values. */
export interface Card {
  title: string;
  /** Shown after the title, in a lighter colour. */
  beside?: string;
  status?: Status;
  facts?: Fact[];
  /** A profile picture on the left. Without a URL, the first character of the name is shown. */
  avatar?: { picture?: string | null; name?: string };
  /** Shows a symbol after the title: 1 male, anything else female. */
  gender?: number;
  /** Shown below a thin line, beside the edit button of `editsInList`. */
  foot?: string;
}

/** The texts of the record screens. Each text is its own key. */
const usualWords = {
  /** Shown for an empty list. */
  empty: '暂无数据',
  /** Shown for a search without results; by default the same as `empty`. */
  notFound: '',
  /** The toast after saving. '': no toast. */
  saved: '保存成功',
  deleted: '删除成功',
  /** Shown if the server refuses without a message. */
  notLoaded: 'loginFailed',
  notSaved: 'loginFailed',
  notDeleted: 'loginFailed',
};

export interface SearchKind {
  fields: Field<Wire>[];
  /** The initial values of the fields, and further ones for the search. */
  start: Record<string, Wire>;
}

interface FormKind<Row, Values extends object> {
  /** The initial values of the fields. `row` is {} for a new record. */
  start: (row: Partial<Row>, lists: Lists) => Values;
  /** The fields in groups. */
  fields: Field<NoInfer<Values>, Row>[][];
  /** Loads values that the row in the list lacks. Until they are loaded, an existing record can't be saved. */
  late?: (row: Row) => Promise<Partial<NoInfer<Values>> | undefined>;
  /**
   * Called before a save, after the texts were validated. Returns a message if something is wrong. Without one, the form
   * asks for the first `required` choice that is still open.
   */
  check?: (values: NoInfer<Values>, row: Partial<Row>) => string | false | undefined;
  /** The kind of toast for that message; by default 'info'. */
  checkLook?: 'info' | 'fail';
  /** A confirmation before saving. */
  question?: (values: NoInfer<Values>, row: Partial<Row>) => Confirmation | undefined;
  save: (values: NoInfer<Values>, row: Partial<Row>, lists: Lists) => Write;
  /** Returns false if the record can't be deleted. */
  remove?: (row: Row) => Write | false;
  /** Overrides the confirmation "是否删除此…?". */
  removeQuestion?: Confirmation;
  /**
   * Further buttons below the fields of an existing record, such as a password reset. `report` closes the form, unless
   * it has been closed already or has unsaved input.
   */
  actions?: { title: string; onPress: (row: Row, report: Report) => unknown }[];
}

/** The description of a kind of record. */
export interface RecordKind<Row, Values extends object> {
  /** Its name in titles and confirmations: "新增校区", "是否删除此校区?". */
  noun: string;
  /** Returns nothing for a new record, which is {}. */
  idOf: (row: Row) => string | null | undefined;
  /** Overrides for the usual texts. */
  words?: Partial<typeof usualWords>;

  load: (query: PageSearch) => Operation;
  /** The search of the first load, without page and page size; by default `{ Status: -1 }`. */
  query?: object;
  /** The search after "清除结果"; by default the same. */
  cleared?: object;
  /** 15 by default. */
  pageSize?: number;
  /** After a change, page 1 is loaded instead of the present page. */
  changeShowsPage1?: boolean;
  /** Returns false for rows to leave out. */
  keeps?: (row: Row) => unknown;

  /** The names of the dictionaries for the fields. */
  dictionaries?: string[];
  /** The lists of options that come with the records, and how to convert their entries. */
  lists?: Record<string, (entry: Wire) => Choice | undefined>;
  /** Lists of options that need requests of their own, which are sent when the list opens. */
  ownLists?: Record<string, { load: () => Operation; toChoice?: (entry: Wire) => Choice }>;
  /** Page 1 is loaded after these lists, even if they fail. */
  ownListsFirst?: boolean;
  /** The header buttons are disabled until the first load, since the forms need its lists. */
  iconsWait?: boolean;

  card: (row: Row, lists: Lists) => Card;
  /** Each card has an edit button. */
  editsInList?: boolean;
  /** The route that shows a record. Absent: a tap opens the form. */
  detail?: RouteName;
  /** That screen doesn't use `useOpenedRecord`: with an outdated list, a tap waits for the reload. */
  ownDetail?: boolean;
  /** Returns true for a row whose record doesn't exist yet: a tap opens the form to create it. */
  isNew?: (row: Row) => boolean;

  facts?: (row: Row, lists: Lists) => Fact[];
  /** Shown above and below the facts. */
  above?: (row: Row, lists: Lists) => ReactNode;
  below?: (row: Row, lists: Lists) => ReactNode;
  /** Grey lines at the end: see `stamp`. */
  notes?: (row: Row) => string[];
  /** True by default. */
  canEdit?: (row: Row) => boolean;
  /** The form adds something instead of editing the record: the button is a plus. */
  editAdds?: boolean;

  search?: SearchKind;
  form: FormKind<Row, Values>;
  /** False: no button to add records. */
  canAdd?: boolean;
}

/**
 * Describes a kind of record. Annotate the arguments of `idOf` and `start`: the types of the row and of the form values
 * are inferred from them.
 */
export const recordKind = <Row, Values extends object>(kind: RecordKind<Row, Values>) => kind;

export const wordsOf = ({ words }: Pick<RecordKind<Wire, object>, 'words'>) => ({ ...usualWords, ...words });

/** A `Status` of 1 (or "1") is the normal one. Any other is highlighted. */
export const statusOf = (status: unknown, on = '启用', off = '停用'): Status =>
  String(status) === '1' ? { text: on } : { text: off, look: 'danger' };

/** Who created or changed a record, and when: "周明远 创建于2026-03-01". */
export const stamp = (who: string | undefined, done: '创建于' | '修改于', when: string | undefined) =>
  `${who ?? ''}\u3000${done}${when ?? ''}`;
