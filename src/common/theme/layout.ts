/** Distances between things, in points. Not scaled: text grows with the window, the air around it needn't. */
export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24 } as const;

export const radius = { s: 4, m: 8, l: 12, round: 999 } as const;
