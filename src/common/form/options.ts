import type { Wire } from '@/core/types';
import { sameValue } from '@/core/utils/values';

/** One choice of a picker. Dictionary entries have a `title` in place of a label. */
export interface PickerOption {
  value?: string | number;
  label?: string;
  title?: string;
  disabled?: boolean;
  /** In grey beside the label of a list, such as a phone number. */
  note?: string;
  /** In a list that shows a tree: how deep the option lies, from 1. */
  level?: number;
  /** The choices of the next column, once this one is chosen. */
  children?: readonly PickerOption[];
  // Whatever else the record holds comes back with the choice.
  [more: string]: Wire;
}

export const labelOf = (option: PickerOption | undefined): string => String(option?.label ?? option?.title ?? '');

const idOf = (chosen: Wire) =>
  chosen !== null && typeof chosen === 'object' && !Array.isArray(chosen) ? chosen.value : chosen;

/** Whether the option is among what a field holds: values or whole records, one or a list of them. */
export const isAmong = (option: PickerOption, held: Wire): boolean =>
  [held].flat().some((chosen) => idOf(chosen) != null && sameValue(idOf(chosen), option.value as string));

/** What a field counts as "nothing chosen yet". A bare number does too: give it as text. */
export const isEmptyValue = (value: Wire): boolean =>
  typeof value === 'object' && value !== null
    ? Object.keys(value).length === 0
    : typeof value !== 'string' || value === '';
