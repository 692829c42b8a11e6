import { AppState, type AppStateStatus } from 'react-native';

const inFront = (state: AppStateStatus) => state !== 'background' && state !== 'inactive';

// In the browser a hidden page counts as the background.
function onTurn(wanted: boolean, listener: () => void): () => void {
  let was = inFront(AppState.currentState);
  const subscription = AppState.addEventListener('change', (state) => {
    const is = inFront(state);
    if (is !== was && is === wanted) listener();
    was = is;
  });
  return () => subscription.remove();
}

/** Calls back whenever the app leaves the foreground, once each time; gives the function that ends it. */
export const onBackground = (listener: () => void) => onTurn(false, listener);

/** Calls back whenever the app returns to the foreground. */
export const onForeground = (listener: () => void) => onTurn(true, listener);
