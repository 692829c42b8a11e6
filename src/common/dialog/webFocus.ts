import type { View } from 'react-native';

/** Phones move the focus by themselves; only a browser needs help. */
export const holdFocus = (_panel: View | null, _onEscape: () => boolean) => () => {};
