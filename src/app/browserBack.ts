// On phones, there is no browser history: see platform/backKey.
export function watchBrowserBack() {}

export function setOpenScreens(_count: number) {}
