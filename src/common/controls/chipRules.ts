import { isAmong, type PickerOption } from '../form/options';

/**
 * several: a tap adds or removes an option. clearable: a single choice, which a second tap removes. fixed: a single
 * choice, which a second tap keeps.
 */
export type ChipRule = 'several' | 'clearable' | 'fixed';

/** The choice after a tap on `option`. */
export function pressChip(rule: ChipRule, chosen: readonly PickerOption[], option: PickerOption): PickerOption[] {
  const others = chosen.filter((other) => !isAmong(other, option));
  const wasChosen = others.length < chosen.length;
  if (rule === 'several') return wasChosen ? others : [...chosen, option];
  return wasChosen && rule === 'clearable' ? [] : [option];
}
