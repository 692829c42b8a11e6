import * as SplashScreen from 'expo-splash-screen';

/** The splash screen that the system shows until the app renders. */
export const splash = {
  /** Keeps it until `hide`. To be called before the first render. */
  keep: () => void SplashScreen.preventAutoHideAsync(),
  hide: () => SplashScreen.hide(),
};
