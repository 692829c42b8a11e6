import { AccessibilityInfo } from 'react-native';

/**
 * Has the screen reader say a text, after what it is saying already. In browsers, it does so by itself: for an alert, and
 * for a dialog that gets the focus.
 */
export const announce = (text: string) => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
