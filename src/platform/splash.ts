import * as SplashScreen from 'expo-splash-screen';

/** The launch screen that the system shows before the app draws anything. */
export const splash = {
  /** Call before the first drawing: the screen then stays until `hide`. */
  keep: () => void SplashScreen.preventAutoHideAsync(),
  hide: () => SplashScreen.hide(),
};
