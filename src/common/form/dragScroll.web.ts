/**
 * Scrolls an element with the mouse: a press stores the pointer's height and the scroll position,
 * and movement scrolls relative to these. The drag flag outlives the release, because the click
 * comes after it and must still be stopped.
 */
const TREMBLE = 4;

/** Lets the user scroll a list by dragging it with the mouse. A drag is not a click. */
export function dragScroll(node: unknown): () => void {
  const list = node as HTMLElement;
  let from: { y: number; top: number } | undefined;
  let moved = false;
  const down = (event: PointerEvent) => {
    moved = false;
    if (event.pointerType === 'mouse' && event.button === 0) from = { y: event.clientY, top: list.scrollTop };
  };
  const move = (event: PointerEvent) => {
    if (!from) return;
    // Stays true once set, even back at the start: from y 100, 104 is no drag, 105 is.
    moved ||= Math.abs(event.clientY - from.y) > TREMBLE;
    if (moved) list.scrollTop = from.top + from.y - event.clientY;
  };
  const up = () => {
    from = undefined;
  };
  const click = (event: MouseEvent) => {
    if (moved) event.stopPropagation();
  };
  list.style.userSelect = 'none';
  list.addEventListener('pointerdown', down);
  list.addEventListener('click', click, true);
  // On the document, so that a drag continues outside the list.
  document.addEventListener('pointermove', move);
  document.addEventListener('pointerup', up);
  return () => {
    list.removeEventListener('pointerdown', down);
    list.removeEventListener('click', click, true);
    document.removeEventListener('pointermove', move);
    document.removeEventListener('pointerup', up);
  };
}
