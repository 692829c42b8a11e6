import { AppState, type AppStateStatus } from 'react-native';

const isForeground = (state: AppStateStatus) => state !== 'background' && state !== 'inactive';

export const isInBackground = () => !isForeground(AppState.currentState);

// In the browser a hidden page counts as the background.
function onStateChange(wanted: boolean, listener: () => void): () => void {
  let was = isForeground(AppState.currentState);
  const subscription = AppState.addEventListener('change', (state) => {
    const is = isForeground(state);
    if (is !== was && is === wanted) listener();
    was = is;
  });
  return () => subscription.remove();
}

/** Calls back whenever the app leaves the foreground, once each time. Returns the unsubscribe function. */
export const onBackground = (listener: () => void) => onStateChange(false, listener);

/** Calls back whenever the app returns to the foreground. Returns the unsubscribe function. */
export const onForeground = (listener: () => void) => onStateChange(true, listener);
