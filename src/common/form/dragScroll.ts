/** Only browsers need this. */
export const dragScroll = (_node: unknown) => () => {};
