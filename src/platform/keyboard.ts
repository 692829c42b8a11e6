import { Keyboard } from 'react-native';

/** Calls back whenever the on-screen keyboard has gone; gives the function that ends it. */
export function onKeyboardHidden(listener: () => void): () => void {
  const subscription = Keyboard.addListener('keyboardDidHide', listener);
  return () => subscription.remove();
}

/** Calls back whenever the on-screen keyboard comes. Browsers make room for it themselves and don't tell. */
export function onKeyboardShown(listener: () => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardWillShow', listener),
    Keyboard.addListener('keyboardDidShow', listener),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
