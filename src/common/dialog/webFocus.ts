import type { View } from 'react-native';

export interface FocusHolder {
  /** No other dialog lies above: keys are meant for this one. */
  isOnTop: () => boolean;
  onEscape: () => void;
}

/** Phones move the focus by themselves; only a browser needs help. */
export const holdFocus = (_panel: View | null, _holder: FocusHolder) => () => {};

/** Marks the button that Enter presses when a dialog opens. */
export const firstFocus: object = { dataSet: { first: 'true' } };
