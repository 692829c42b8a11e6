import type { Handlers } from './composing';

/**
 * Calls back when an input method starts and ends a composition, such as Chinese characters typed in pinyin, and when the
 * browser drops something because of the field's `maxLength`. Blanks in a pasted number don't count for that.
 */
export function watchComposing(input: unknown, { onStart, onEnd, onRefused, plainOf }: Handlers): () => void {
  const field = input as HTMLInputElement;
  const end = ({ data }: CompositionEvent) => {
    if (!field.value.includes(data)) onRefused();
    onEnd(field.value);
  };
  const before = (event: InputEvent) => {
    const { data, isComposing } = event;
    const selected = (field.selectionEnd ?? 0) - (field.selectionStart ?? 0);
    const isTooLong = field.maxLength >= 0 && field.value.length - selected + (data ?? '').length > field.maxLength;
    if (!data || !isTooLong || isComposing) return;
    const plain = plainOf(data);
    if (!plain || plain === data) return onRefused();
    event.preventDefault();
    // Comes back here with the plain text. Keeps the cursor and the history of the field, unlike a new value.
    document.execCommand('insertText', false, plain);
  };
  field.addEventListener('compositionstart', onStart);
  field.addEventListener('compositionend', end);
  field.addEventListener('beforeinput', before);
  return () => {
    field.removeEventListener('compositionstart', onStart);
    field.removeEventListener('compositionend', end);
    field.removeEventListener('beforeinput', before);
  };
}
