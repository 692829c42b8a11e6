interface Handlers {
  onStart: () => void;
  onEnd: (text: string) => void;
}

/** Calls back when an input method starts and ends a composition, such as Chinese characters typed in pinyin. */
export function watchComposing(input: unknown, { onStart, onEnd }: Handlers): () => void {
  const field = input as HTMLInputElement;
  const end = () => onEnd(field.value);
  field.addEventListener('compositionstart', onStart);
  field.addEventListener('compositionend', end);
  return () => {
    field.removeEventListener('compositionstart', onStart);
    field.removeEventListener('compositionend', end);
  };
}
