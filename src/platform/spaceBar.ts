/** Only browsers need this. */
export const pressBySpaceBar = () => {};
