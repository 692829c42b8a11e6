import { ask } from '@/common/dialog';
import { type ListChoice, ListSheet } from './ListSheet';
import type { PickerOption } from './options';
import { type DateChoice, DateSheet, type WheelChoice, WheelSheet } from './WheelSheet';

// Every picker opens from a plain function and gives undefined when the user leaves it without a choice.

/** A wheel; gives the chosen option of each column. */
export const pickFromWheel = (choice: WheelChoice) =>
  ask<PickerOption[]>((answer) => <WheelSheet {...choice} onAnswer={answer} />, { label: choice.title });

/** Wheels for a day, a month, a time or both: `await pickDate({ mode: 'datetime', value, min: new Date() })`. */
export const pickDate = (choice: DateChoice) =>
  ask<Date>((answer) => <DateSheet {...choice} onAnswer={answer} />, { label: choice.title });

/** A list with search, for one or several of many; gives the chosen options. */
export const pickFromList = (choice: ListChoice) =>
  ask<PickerOption[]>((answer) => <ListSheet {...choice} onAnswer={answer} />, { label: choice.title });
