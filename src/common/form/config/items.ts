import type { Wire } from '@/core/types';
import { sameValue } from '@/core/utils/values';

type ConfigFieldKind =
  | 'input'
  | 'mobile'
  | 'textarea'
  | 'date'
  | 'select'
  | 'radio'
  | 'school-select'
  | 'student-select'
  | 'select-relation'
  | 'file';

/** A field of a form that a screen describes as data. Two items can have the same `field` if one of them is hidden. */
export interface ConfigFieldItem {
  field: string;
  type: ConfigFieldKind;
  label: string;
  /** The placeholder, and the message if the field is required and empty. */
  placeholder?: string;
  validation?: { required?: boolean };
  /** Neither shown nor required. */
  hide?: boolean;
  /** Only shown in view mode, but still required. */
  isHideInForm?: boolean;
  /** Read-only. A file field is then hidden in edit mode. */
  onlyView?: boolean;
  isPhone?: boolean;
  /** A person's name or telephone number: saved without needless blanks. */
  isPerson?: boolean;
  maxLength?: number;
  items?: readonly { label: string; value: string | number }[];
  /** Shown in view mode instead of the value. */
  otherValue?: string;
  /**
   * Called after a choice in a radio, school or student field. `items` are those of the form: changes to them (`hide`,
   * `value`, ...) show at once. `master` is the head of the chosen school, if any.
   */
  onChange?: (value: Wire, items: ConfigFieldItem[], master?: Wire) => void;
  /** Set by the form, and read when saving. A file field holds `AttachmentItem`s. */
  value?: Wire;
}

/** Copies the items, so that the form can change them and the screen can use its list again. */
export const openItems = (items: readonly ConfigFieldItem[] = [], values: Wire = {}): ConfigFieldItem[] =>
  items.map((item) => {
    const value = values[item.field];
    // The server sends "" for a record without files.
    return { ...item, value: item.type === 'file' && !Array.isArray(value) ? undefined : value };
  });

const isMissing = (value: Wire) => value == null || value === '' || (Array.isArray(value) && value.length === 0);

/** The first visible required field without a value. */
export const missingItem = (items: readonly ConfigFieldItem[]) =>
  items.find(({ validation, hide, value }) => validation?.required && !hide && isMissing(value));

export const whatIsMissing = ({ placeholder, label }: ConfigFieldItem) => placeholder || label;

/** The values of the visible fields by name: most of the request body. */
export const fieldValues = (items: readonly ConfigFieldItem[]): Wire =>
  Object.fromEntries(items.filter(({ hide }) => !hide).map(({ field, value }) => [field, value]));

/** The text of a read-only field. */
export function shownValue({ type, items = [], otherValue, value }: ConfigFieldItem): string | undefined {
  if (type === 'select') return items.find((choice) => sameValue(choice.value, [value].flat()[0]))?.label;
  return value && typeof value === 'object' ? value.label : otherValue || value;
}
