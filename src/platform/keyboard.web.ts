const isTyping = (element: Element | null) =>
  !!element?.matches('input, textarea, [contenteditable]:not([contenteditable="false"])');

/** Browsers have no keyboard events: it counts as hidden when the focus moves from a text field to something else. */
export function onKeyboardHidden(listener: () => void): () => void {
  const check = (event: FocusEvent) => {
    if (isTyping(event.target as Element) && !isTyping(event.relatedTarget as Element | null)) listener();
  };
  document.addEventListener('focusout', check);
  return () => document.removeEventListener('focusout', check);
}

export const onKeyboardShown = (_listener: () => void) => () => {};
