import { AppState } from 'react-native';

// In the browser a hidden page counts as the background.
function onTurn(wanted: boolean, listener: () => void): () => void {
  const inFront = () => AppState.currentState !== 'background' && AppState.currentState !== 'inactive';
  let was = inFront();
  const subscription = AppState.addEventListener('change', () => {
    const is = inFront();
    if (is !== was && is === wanted) listener();
    was = is;
  });
  return () => subscription.remove();
}

/** Calls back whenever the app leaves the foreground, once each time; gives the function that ends it. */
export const onBackground = (listener: () => void) => onTurn(false, listener);

/** Calls back whenever the app returns to the foreground. */
export const onForeground = (listener: () => void) => onTurn(true, listener);
