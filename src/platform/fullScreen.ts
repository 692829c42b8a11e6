import type { View } from 'react-native';

/** A browser can give one view the whole screen. On a phone the app has it already. */
export const fullScreen = {
  /** Nothing takes it back. */
  give: async (_view?: View | null) => {},
  /** Hears which view has it now, if any; gives the function that ends it. */
  onChange: (_listener: (view: unknown) => void) => () => {},
};
