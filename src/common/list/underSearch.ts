import { Platform, type ScrollViewProps } from 'react-native';

/**
 * For scroll views under a search field: scrolling closes the keyboard, and on iPhones their end isn't hidden by it.
 * Not in browsers, which also scroll when the results change, and would take the focus while the user types.
 */
export const underSearch: ScrollViewProps =
  Platform.OS === 'web' ? {} : { automaticallyAdjustKeyboardInsets: true, keyboardDismissMode: 'on-drag' };
