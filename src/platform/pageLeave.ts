/** On phones, there is no page to close or reload. */
export const askBeforePageLeaves = (): (() => void) => () => {};
