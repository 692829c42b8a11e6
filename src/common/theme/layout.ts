import { PixelRatio, Platform } from 'react-native';

/** Spacing in points. It isn't scaled with the window, unlike text. */
export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24 } as const;

export const radius = { s: 4, m: 8, l: 12, round: 999 } as const;

/** The size of a box that holds a text: larger if the user has set larger text for the whole phone. */
export const grown = (size: number) => Math.ceil(size * Math.max(1, PixelRatio.getFontScale()));

/**
 * For the views of a row in a long list. In a browser every view and text is positioned by default and so painted as a
 * layer of its own, which makes scrolling slow. Don't use it for a view with absolutely positioned children.
 */
export const flat = Platform.select<object>({ web: { position: 'static', zIndex: 'auto' } });
