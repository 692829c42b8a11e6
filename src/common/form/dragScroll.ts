/** Phones scroll under the finger by themselves. */
export const dragScroll = (_node: unknown) => () => {};
