/**
 * Turns a URL or path from outside into a safe file name: the last segment, without query and folders.
 * Throws if nothing usable is left, as for "..".
 */
export function fileName(addressOrPath: string): string {
  const last = addressOrPath.split(/[?#]/)[0]!.split('/').pop()!;
  let name = last;
  try {
    name = decodeURIComponent(last);
  } catch {
    // Not encoded: a plain name with a "%" in it.
  }
  // Decoding may have produced slashes.
  name = name
    .split(/[\\/]/)
    .pop()!
    // Brackets and "^" are fine in a file's name, but not in its URI on Android.
    // biome-ignore lint/suspicious/noControlCharactersInRegex: these are what must go
    .replace(/[\u0000-\u001f:*?"<>|#%[\]^]/g, '_')
    .trim();
  if (/^\.*$/.test(name)) throw new Error(`Not a file name: "${last}"`);
  return name;
}
