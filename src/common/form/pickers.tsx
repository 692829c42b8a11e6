import { ask } from '@/common/dialog';
import { type ListChoice, ListSheet } from './ListSheet';
import type { PickerOption } from './options';
import { type DateChoice, DateSheet, type WheelChoice, WheelSheet } from './WheelSheet';

// Functions that open a picker. They resolve to undefined if the user cancels.

/** A wheel picker. Resolves to the chosen option of each column. */
export const pickFromWheel = (choice: WheelChoice) =>
  ask<PickerOption[]>((answer) => <WheelSheet {...choice} onAnswer={answer} />, { label: choice.title });

/** Wheels for a day, month, time, or day and time: `await pickDate({ mode: 'datetime', value, min: new Date() })`. */
export const pickDate = (choice: DateChoice) =>
  ask<Date>((answer) => <DateSheet {...choice} onAnswer={answer} />, { label: choice.title });

/** A list with search, for one or several choices. Resolves to the chosen options. */
export const pickFromList = (choice: ListChoice) =>
  ask<PickerOption[]>((answer) => <ListSheet {...choice} onAnswer={answer} />, { label: choice.title });
