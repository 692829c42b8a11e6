import type { Wire } from '@/core/types';
import { sameValue } from '@/core/utils/values';
import type { PickerOption } from './options';

interface WheelColumn {
  options: readonly PickerOption[];
  /** The index of the chosen option. */
  index: number;
}

type Data = readonly PickerOption[] | readonly (readonly PickerOption[])[];

const column = (options: readonly PickerOption[], value: Wire): WheelColumn => {
  const usable = options.filter((option) => option.value !== undefined && option.value !== null);
  return {
    options: usable,
    index: Math.max(
      0,
      usable.findIndex((option) => sameValue(option.value, value)),
    ),
  };
};

export const isLists = (data: Data): data is readonly (readonly PickerOption[])[] => Array.isArray(data[0]);

/**
 * The columns of a wheel picker. `values` are chosen, or the first option of a column without a value. Several lists
 * are independent columns; a single list is a tree with up to `cols` dependent columns.
 */
export function wheelColumns(data: Data, cols: number, values: readonly Wire[]): WheelColumn[] {
  if (isLists(data)) return data.map((options, at) => column(options, values[at]));
  const columns: WheelColumn[] = [];
  let options: readonly PickerOption[] | undefined = data;
  while (columns.length < cols && options?.length) {
    const next = column(options, values[columns.length]);
    columns.push(next);
    options = next.options[next.index]?.children;
  }
  return columns;
}

const withOption = (
  options: readonly PickerOption[],
  [value, ...rest]: readonly Wire[],
  label: string,
): readonly PickerOption[] => {
  const known = options.find((option) => sameValue(option.value, value));
  if (!known) return [{ value, label }, ...options];
  if (!rest.length) return options;
  const children = withOption(known.children ?? [], rest, label);
  return options.map((option) => (option === known ? { ...known, children } : option));
};

/**
 * The options of a field's wheel, with the value that the field has. A record can have one that isn't offered any more,
 * in any column: the wheel would start at the first option instead, and "确定" would choose that. The added option has
 * the label of the whole value, and no further columns.
 */
export const withHeld = (data: Data, held: readonly Wire[], label?: string): Data =>
  !label || !held.length || !data.length || isLists(data) ? data : withOption(data, held, label);
