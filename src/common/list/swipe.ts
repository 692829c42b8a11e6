/** The offset of an open row: the width of its action. */
export const OPEN = -100;

/** A swipe starts after more than this many points sideways, and fewer up or down. */
const SLOP = 10;
/** The row moves twice as fast as the finger, but to the left no further than twice `FURTHEST` from where it was. */
const SPEED = 2;
const FURTHEST = -20;

export const isSideways = ({ dx, dy }: { dx: number; dy: number }) => Math.abs(dy) < SLOP && Math.abs(dx) > SLOP;

/** The offset of the row after the finger has moved by `dx` from where the row was at `start`. */
export const dragged = (start: number, dx: number) => Math.min(0, start + SPEED * Math.max(FURTHEST, dx));

/** Whether the row opens, or stays open, when it is released at `offset`. */
export const staysOpen = (wasOpen: boolean, offset: number) => offset <= (wasOpen ? OPEN : OPEN / 3);
