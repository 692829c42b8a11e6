import type { View } from 'react-native';

/** Shows a single view in full screen. Only does something in browsers: on phones, the app fills the screen already. */
export const fullScreen = {
  /** Without a view, leaves full screen. */
  set: async (_view?: View | null) => {},
  /** Calls back with the view that is in full screen, if any. Returns the unsubscribe function. */
  onChange: (_listener: (view: unknown) => void) => () => {},
};
