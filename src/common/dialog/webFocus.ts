import type { View } from 'react-native';

export interface FocusHolder {
  /** False if another dialog covers this one, and gets the keys. */
  isOnTop: () => boolean;
  onEscape: () => void;
}

/** Only browsers need this: phones manage the focus themselves. */
export const holdFocus = (_panel: View | null, _holder: FocusHolder) => () => {};

/** Props for the button that has the focus when a dialog opens, so that Enter presses it. */
export const firstFocus: object = { dataSet: { first: 'true' } };
