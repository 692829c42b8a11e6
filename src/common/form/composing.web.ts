interface Handlers {
  onStart: () => void;
  onEnd: (text: string) => void;
}

/** Tells when an input method begins to compose characters, such as Chinese ones from pinyin, and what came of it. */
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
