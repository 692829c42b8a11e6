/** A phone's app holds all its code: no part of it can go missing. */
export const loadNewVersion = async () => {};
