interface Pull {
  /** The offset of the spinner: less than the distance of the finger, for resistance. */
  onMove: (distance: number) => void;
  onEnd: (distance: number) => void;
}

const SLOP = 8;
const resisted = (moved: number) => Math.min(80, (moved - SLOP) * 0.5);

/** Calls back for drags downwards that start where everything under the finger is scrolled to its top. Browser only. */
export function watchPull(frame: HTMLElement, { onMove, onEnd }: Pull) {
  let start: { x: number; y: number } | undefined;
  let distance = 0;

  const atTop = (target: EventTarget | null) => {
    for (let node = target as HTMLElement | null; node && node !== frame; node = node.parentElement) {
      if (node.scrollTop > 0) return false;
    }
    return true;
  };
  const isField = (target: EventTarget | null) => !!(target as HTMLElement).closest?.('input, textarea, select');

  // Dragging with the mouse would select text.
  const selecting = (on: boolean) => {
    if (!on) window.getSelection()?.removeAllRanges();
    frame.style.userSelect = on ? '' : 'none';
  };

  const begin = (x: number, y: number, target: EventTarget | null) => {
    distance = 0;
    start = atTop(target) && !isField(target) ? { x, y } : undefined;
  };
  const move = (x: number, y: number, event: Event) => {
    if (!start) return;
    const down = y - start.y;
    // Starting sideways or upwards, it is another gesture.
    if (!distance && (down < -SLOP || Math.abs(x - start.x) > Math.max(SLOP, down))) start = undefined;
    if (!start || (!distance && down <= SLOP)) return;
    if (event.cancelable) event.preventDefault();
    if (!distance) selecting(false);
    distance = Math.max(0.1, resisted(down));
    onMove(distance);
  };
  const end = () => {
    selecting(true);
    if (start && distance) onEnd(distance);
    start = undefined;
  };

  const onTouchStart = (event: TouchEvent) => {
    const [touch, another] = event.touches;
    if (touch && !another) begin(touch.clientX, touch.clientY, event.target);
    else start = undefined;
  };
  const onTouchMove = (event: TouchEvent) => move(event.touches[0]!.clientX, event.touches[0]!.clientY, event);
  const onMouseDown = (event: MouseEvent) => event.button === 0 && begin(event.clientX, event.clientY, event.target);
  const onMouseMove = (event: MouseEvent) => move(event.clientX, event.clientY, event);
  // Dragging with the mouse ends in a click, which mustn't press the row under it.
  const onClick = (event: Event) => {
    if (distance) event.stopPropagation();
    distance = 0;
  };

  // A picture would follow the mouse instead of the list or a `SwipeRow`, which gives up at this event.
  const onDragStart = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
  };

  frame.addEventListener('touchstart', onTouchStart, { passive: true });
  frame.addEventListener('touchmove', onTouchMove, { passive: false });
  frame.addEventListener('touchend', end);
  frame.addEventListener('touchcancel', end);
  frame.addEventListener('mousedown', onMouseDown);
  frame.addEventListener('click', onClick, true);
  frame.addEventListener('dragstart', onDragStart);
  window.addEventListener('mousemove', onMouseMove);
  window.addEventListener('mouseup', end);
  return () => {
    window.removeEventListener('mousemove', onMouseMove);
    window.removeEventListener('mouseup', end);
  };
}
