/** On phones, all code is in the app: no chunk can be missing. */
export const loadNewVersion = async () => {};
