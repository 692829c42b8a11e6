const TREMBLE = 4;
/** How far browsers scroll at one notch of a mouse wheel: 100 or 120 pixels. */
const NOTCH = 110;

/**
 * Lets the user turn a list of rows by dragging it with the mouse, and one row further by each notch of the mouse wheel.
 * A drag is not a click.
 */
export function turnByMouse(node: unknown, row: number): () => void {
  const list = node as HTMLElement;
  let from: { y: number; top: number } | undefined;
  let moved = false;
  const down = (event: PointerEvent) => {
    moved = false;
    if (event.pointerType === 'mouse' && event.button === 0) from = { y: event.clientY, top: list.scrollTop };
  };
  const move = (event: PointerEvent) => {
    if (!from) return;
    moved ||= Math.abs(event.clientY - from.y) > TREMBLE;
    if (moved) list.scrollTop = from.top + from.y - event.clientY;
  };
  const up = () => {
    from = undefined;
  };
  const click = (event: MouseEvent) => {
    if (moved) event.stopPropagation();
  };
  const notch = (event: WheelEvent) => {
    const distance = Math.abs(event.deltaY);
    // Trackpads send many small distances, which the browser scrolls. With Ctrl, it zooms.
    if (distance < row || event.ctrlKey || !event.cancelable) return;
    event.preventDefault();
    const rows = Math.max(1, Math.round(distance / NOTCH));
    list.scrollTop = (Math.round(list.scrollTop / row) + Math.sign(event.deltaY) * rows) * row;
  };
  list.style.userSelect = 'none';
  // The Tab key would stop at the list, as at everything that scrolls, and then at its wheel.
  list.tabIndex = -1;
  list.addEventListener('pointerdown', down);
  list.addEventListener('click', click, true);
  list.addEventListener('wheel', notch, { passive: false });
  document.addEventListener('pointermove', move);
  document.addEventListener('pointerup', up);
  return () => {
    list.removeEventListener('pointerdown', down);
    list.removeEventListener('click', click, true);
    list.removeEventListener('wheel', notch);
    document.removeEventListener('pointermove', move);
    document.removeEventListener('pointerup', up);
  };
}
