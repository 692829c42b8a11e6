/**
 * In a browser, users can choose any file, and `expo-image-picker` refuses them all if one is neither a picture nor a
 * video. Call this before it opens: it hides files of other kinds from it, and puts their names into the returned list.
 */
export function otherFiles(kinds: readonly string[]): string[] {
  const names: string[] = [];
  const hide = (event: Event) => {
    const input = event.target as HTMLInputElement;
    if (input.type !== 'file') return;
    document.removeEventListener('change', hide, true);
    const files = [...(input.files ?? [])];
    const isWanted = ({ type }: File) => kinds.some((kind) => type.startsWith(kind.replace(/s$/, '/')));
    names.push(...files.filter((file) => !isWanted(file)).map(({ name }) => name));
    Object.defineProperty(input, 'files', { value: files.filter(isWanted) });
  };
  // In the capture phase, so before the library.
  document.addEventListener('change', hide, true);
  return names;
}
