/** A phone's app has no page that could be closed or loaded anew. */
export const askBeforePageLeaves = (): (() => void) => () => {};
