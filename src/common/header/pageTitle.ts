// On phones, no page has a title.
export const useBarTitle = (_title?: string) => {};

export const setTopScreen = (_key?: string) => {};
