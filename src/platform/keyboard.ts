import { Keyboard } from 'react-native';

/** Calls back whenever the on-screen keyboard has gone; gives the function that ends it. */
export function onKeyboardHidden(listener: () => void): () => void {
  const subscription = Keyboard.addListener('keyboardDidHide', listener);
  return () => subscription.remove();
}
