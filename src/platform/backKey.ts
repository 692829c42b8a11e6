import { BackHandler, Platform } from 'react-native';

/** Returns true if it has handled the press: older listeners are then not called. */
type Listener = () => boolean;

const listeners: Listener[] = [];

/** The newest listener is called first. Returns the unsubscribe function. */
export function onBackKey(listener: Listener): () => void {
  if (Platform.OS !== 'web') {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
    return () => subscription.remove();
  }
  listeners.push(listener);
  return () => {
    const at = listeners.lastIndexOf(listener);
    if (at >= 0) listeners.splice(at, 1);
  };
}

/** To be called for the browser's back button. Returns false if no listener has handled it. */
export function pressBackKey(): boolean {
  return [...listeners].reverse().some((listener) => listener());
}

/** Closes the app. Returns false where it can't close itself: on iPhones and in a browser. */
export function leaveApp(): boolean {
  if (Platform.OS !== 'android') return false;
  BackHandler.exitApp();
  return true;
}
