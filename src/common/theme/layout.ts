import { Platform } from 'react-native';

/** Distances between things, in points. Not scaled: text grows with the window, the air around it needn't. */
export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24 } as const;

export const radius = { s: 4, m: 8, l: 12, round: 999 } as const;

/**
 * For the parts of a row in a long list. In a browser every view and text is positioned, and so painted as a layer of
 * its own, which each frame pays for. Not for a view that holds something placed absolutely.
 */
export const flat = Platform.select<object>({ web: { position: 'static', zIndex: 'auto' } });
