import type { View } from 'react-native';
import { isCovered } from './layers';
import type { FocusHolder } from './webFocus';

const STOPS = 'a[href], input, textarea, select, iframe, video, [tabindex="0"]';

export const firstFocus: object = { dataSet: { first: 'true' } };

/** Keeps the focus inside an open dialog, and listens for the Escape key. Returns a function that ends both. */
export function holdFocus(panel: View | null, { isOnTop, onEscape }: FocusHolder) {
  const element = panel as unknown as HTMLElement | null;
  const before = document.activeElement as HTMLElement | null;
  if (element && !element.contains(before)) {
    element.tabIndex = -1;
    element.style.outline = 'none';
    const first = element.querySelector<HTMLElement>('[data-first]') ?? element;
    first.focus({ preventScroll: true });
  }
  // The return key and a tap beside the field end typing, and with it the focus. The Tab key then goes on from there.
  let left: EventTarget | null = null;
  const remember = (event: FocusEvent) => {
    left = event.target;
  };
  element?.addEventListener('focusout', remember);
  const goRound = (event: KeyboardEvent) => {
    const stops = [...(element?.querySelectorAll<HTMLElement>(STOPS) ?? [])].filter(
      (stop) => stop.getClientRects().length > 0 && !stop.closest('[aria-hidden=true]'),
    );
    const hasNoFocus = [document.body, element].includes(document.activeElement as HTMLElement);
    const at = stops.indexOf((hasNoFocus ? left : document.activeElement) as HTMLElement);
    const next = at < 0 ? undefined : stops[at + (event.shiftKey ? -1 : 1)];
    if (next && !hasNoFocus) return;
    event.preventDefault();
    (next ?? (event.shiftKey ? stops.at(-1) : stops[0]))?.focus();
  };
  const listen = (event: KeyboardEvent) => {
    // During input method composition, keys belong to the input method.
    if (event.isComposing || event.defaultPrevented || !isOnTop()) return;
    if (event.key === 'Tab') goRound(event);
    if (event.key !== 'Escape') return;
    event.preventDefault();
    onEscape();
  };
  // In the capture phase, since text fields stop the propagation of their keys.
  document.addEventListener('keydown', listen, true);
  return () => {
    document.removeEventListener('keydown', listen, true);
    element?.removeEventListener('focusout', remember);
    // The focus is lost when the button that has it is disabled, such as "保存" during the request.
    const isLost = document.activeElement === document.body && !isCovered();
    if (isLost || element?.contains(document.activeElement)) before?.focus?.({ preventScroll: true });
  };
}
