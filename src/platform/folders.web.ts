/** Browsers have no such folders. */
export const deleteFolder = async (_name: string): Promise<void> => {};
