/** Only browsers need this: phones offer nothing but pictures and videos. */
export const otherFiles = (_kinds: readonly string[]): string[] => [];
