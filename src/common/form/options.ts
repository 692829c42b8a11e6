import type { Wire } from '@/core/types';
import { sameValue } from '@/core/utils/values';

/** An option of a picker. Dictionary entries have a `title` instead of a label. */
export interface PickerOption {
  value?: string | number;
  label?: string;
  title?: string;
  disabled?: boolean;
  /** Shown in grey beside the label in a list, such as a phone number. */
  note?: string;
  /** The depth in a list that shows a tree, from 1. */
  level?: number;
  /** The options of the next column if this one is chosen. */
  children?: readonly PickerOption[];
  // Other properties of a record are returned with the choice.
  [more: string]: Wire;
}

export const labelOf = (option: PickerOption | undefined): string => String(option?.label ?? option?.title ?? '');

const idOf = (chosen: Wire) =>
  chosen !== null && typeof chosen === 'object' && !Array.isArray(chosen) ? chosen.value : chosen;

/** Whether a field has this option as its value: a plain value, a record, or a list of either. */
export const isAmong = (option: PickerOption, held: Wire): boolean =>
  [held].flat().some((chosen) => idOf(chosen) != null && sameValue(idOf(chosen), option.value as string));

/** Whether a field has no choice yet. Plain numbers count as empty, too: pass them as text. */
export const isEmptyValue = (value: Wire): boolean =>
  typeof value === 'object' && value !== null
    ? Object.keys(value).length === 0
    : typeof value !== 'string' || value === '';
