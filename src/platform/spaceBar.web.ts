const PRESSED = '[role=checkbox], [role=radio], [role=switch], [role=tab]';

/** The space bar presses whatever has the focus, as in other pages. The library only does that for buttons. */
export function pressBySpaceBar() {
  document.addEventListener('keydown', (event) => {
    const { target, key, repeat } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(PRESSED)) return;
    // Otherwise the page would scroll.
    event.preventDefault();
    if (!repeat) target.click();
  });
}
