/** A page has no folders. */
export const deleteFolder = async (_name: string): Promise<void> => {};
