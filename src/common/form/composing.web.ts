interface Handlers {
  onStart: () => void;
  onEnd: (text: string) => void;
  onRefused: () => void;
}

/**
 * Calls back when an input method starts and ends a composition, such as Chinese characters typed in pinyin, and when the
 * browser drops something because of the field's `maxLength`.
 */
export function watchComposing(input: unknown, { onStart, onEnd, onRefused }: Handlers): () => void {
  const field = input as HTMLInputElement;
  const end = ({ data }: CompositionEvent) => {
    if (!field.value.includes(data)) onRefused();
    onEnd(field.value);
  };
  const before = ({ data, isComposing }: InputEvent) => {
    const selected = (field.selectionEnd ?? 0) - (field.selectionStart ?? 0);
    const isTooLong = field.maxLength >= 0 && field.value.length - selected + (data ?? '').length > field.maxLength;
    if (data && isTooLong && !isComposing) onRefused();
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
