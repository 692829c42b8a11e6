// Phones have a back key of their own.
export function watchBrowserBack() {}

export function setOpenScreens(_count: number) {}
