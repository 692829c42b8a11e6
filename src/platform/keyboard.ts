import { Keyboard } from 'react-native';

/** Calls back whenever the on-screen keyboard is hidden. Returns the unsubscribe function. */
export function onKeyboardHidden(listener: () => void): () => void {
  const subscription = Keyboard.addListener('keyboardDidHide', listener);
  return () => subscription.remove();
}

/** Calls back whenever the on-screen keyboard appears, except in browsers, which make room for it themselves. */
export function onKeyboardShown(listener: () => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardWillShow', listener),
    Keyboard.addListener('keyboardDidShow', listener),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
