import type { View } from 'react-native';

/** Brings the keyboard's focus into an opened dialog, hears the Escape key, and gives the focus back at its end. */
export function holdFocus(panel: View | null, onEscape: () => boolean) {
  const element = panel as unknown as HTMLElement | null;
  const before = document.activeElement as HTMLElement | null;
  if (element && !element.contains(before)) {
    element.tabIndex = -1;
    element.style.outline = 'none';
    element.focus({ preventScroll: true });
  }
  const listen = (event: KeyboardEvent) => {
    // While characters are being composed the key belongs to the input method.
    if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return;
    if (onEscape()) event.preventDefault();
  };
  // On its way down: text fields keep their keys to themselves.
  document.addEventListener('keydown', listen, true);
  return () => {
    document.removeEventListener('keydown', listen, true);
    if (element?.contains(document.activeElement)) before?.focus?.({ preventScroll: true });
  };
}
