/** Only browsers need this. */
export const turnByMouse = (_node: unknown, _row: number) => () => {};
