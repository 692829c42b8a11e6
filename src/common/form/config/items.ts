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

/** One field of a form that a screen describes as data. Two items may share a `field` when one of them is hidden. */
export interface ConfigFieldItem {
  field: string;
  type: ConfigFieldKind;
  label: string;
  /** The hint of the empty field, and what is said when it is required and empty. */
  placeholder?: string;
  validation?: { required?: boolean };
  /** Neither drawn nor required. */
  hide?: boolean;
  /** Drawn in view mode only; it stays required. */
  isHideInForm?: boolean;
  /** Never edited. Such a file field isn't drawn in edit mode. */
  onlyView?: boolean;
  isPhone?: boolean;
  maxLength?: number;
  items?: readonly { label: string; value: string | number }[];
  /** What view mode shows in place of the value. */
  otherValue?: string;
  /**
   * After a choice in a radio, school or student field. `items` are the form's own: what is changed in them (`hide`,
   * `value`, ...) shows at once. `master` is the head of a chosen school, when it has one.
   */
  onChange?: (value: Wire, items: ConfigFieldItem[], master?: Wire) => void;
  /** Filled by the form, read when it is saved. A file field holds `AttachmentItem`s. */
  value?: Wire;
}

/** Copies for one opening of the form, so that a screen's list can serve the next opening as it is. */
export const openItems = (items: readonly ConfigFieldItem[] = [], values: Wire = {}): ConfigFieldItem[] =>
  items.map((item) => {
    const value = values[item.field];
    // The server has "" for a record without files.
    return { ...item, value: item.type === 'file' && !Array.isArray(value) ? undefined : value };
  });

const isMissing = (value: Wire) => value == null || value === '' || (Array.isArray(value) && value.length === 0);

/** The first required field on show that has no value. */
export const missingItem = (items: readonly ConfigFieldItem[]) =>
  items.find(({ validation, hide, value }) => validation?.required && !hide && isMissing(value));

export const whatIsMissing = ({ placeholder, label }: ConfigFieldItem) => placeholder || label;

/** The values of the fields on show, under their names: most of what a screen sends. */
export const fieldValues = (items: readonly ConfigFieldItem[]): Wire =>
  Object.fromEntries(items.filter(({ hide }) => !hide).map(({ field, value }) => [field, value]));

/** What a read-only row shows. */
export function shownValue({ type, items = [], otherValue, value }: ConfigFieldItem): string | undefined {
  if (type === 'select') return items.find((choice) => sameValue(choice.value, [value].flat()[0]))?.label;
  return value && typeof value === 'object' ? value.label : otherValue || value;
}
