import { isAmong, type PickerOption } from '../form/options';

/**
 * several: each tap adds or removes. clearable: one, and a tap on it leaves none. fixed: one, and a tap on it keeps it.
 */
export type ChipRule = 'several' | 'clearable' | 'fixed';

/** What is chosen after a tap on the option. */
export function pressChip(rule: ChipRule, chosen: readonly PickerOption[], option: PickerOption): PickerOption[] {
  const others = chosen.filter((other) => !isAmong(other, option));
  const wasChosen = others.length < chosen.length;
  if (rule === 'several') return wasChosen ? others : [...chosen, option];
  return wasChosen && rule === 'clearable' ? [] : [option];
}
