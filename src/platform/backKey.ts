import { BackHandler, Platform } from 'react-native';

/** Gives true when it took the press: older listeners then don't hear of it. */
type Listener = () => boolean;

const listeners: Listener[] = [];

/** Listeners are asked newest first. Gives the function that ends it. */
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

/** The browser's back button stands for the key: whoever watches it calls this, and acts itself on false. */
export function pressBackKey(): boolean {
  return [...listeners].reverse().some((listener) => listener());
}

/** Ends the app. false: a browser page can't end itself. */
export function leaveApp(): boolean {
  if (Platform.OS === 'web') return false;
  BackHandler.exitApp();
  return true;
}
