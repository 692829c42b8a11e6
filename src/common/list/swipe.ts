/** How far an open row stands to the left: as wide as its action. */
export const OPEN = -100;

/** What a finger has to move sideways, and may move up or down, to take a row along. */
const SLOP = 10;
/** The row runs twice as fast as the finger, and to the left only a little way ahead of it. */
const SPEED = 2;
const FURTHEST = -20;

export const isSideways = ({ dx, dy }: { dx: number; dy: number }) => Math.abs(dy) < SLOP && Math.abs(dx) > SLOP;

/** Where the row is while the finger has moved by `dx` since it began at `start`. */
export const dragged = (start: number, dx: number) => Math.min(0, start + SPEED * Math.max(FURTHEST, dx));

/** Whether a row that is let go there stands open in the end. */
export const staysOpen = (wasOpen: boolean, offset: number) => offset <= (wasOpen ? OPEN : OPEN / 3);
