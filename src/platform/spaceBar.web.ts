const pressed: Record<string, string | undefined> = {
  ' ': '[role=checkbox], [role=radio], [role=switch], [role=tab]',
  Enter: '[role=link]:not([href])',
};

/**
 * The space bar presses whatever has the focus, and the Enter key follows a link, as in other pages. The library only
 * does that for buttons, and for links with an address.
 */
export function pressBySpaceBar() {
  const press = (event: KeyboardEvent) => {
    const { target, key, repeat } = event;
    const roles = pressed[key];
    if (!roles || !(target instanceof HTMLElement) || !target.matches(roles)) return;
    // Otherwise the page would scroll.
    event.preventDefault();
    if (!repeat) target.click();
  };
  // In the capture phase, since the library stops the propagation of the Enter key.
  document.addEventListener('keydown', press, true);
}
