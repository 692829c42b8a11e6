import { fileName } from './fileName';
import { webAddress } from './links';

/** Puts a picture or video, from the web or from this device, into the photo album. Rejects when that fails. */
export async function saveToAlbum(address: string, headers: Record<string, string> = {}): Promise<void> {
  const [{ File, Paths }, { Asset }] = await Promise.all([import('expo-file-system'), import('expo-media-library')]);
  const safe = webAddress(address);
  if (!safe) {
    await Asset.create(address);
    return;
  }
  const name = fileName(address);
  // The album takes a file by its ending.
  const copy = new File(Paths.cache, /\.\w+$/.test(name) ? name : `${name}.jpg`);
  await File.downloadFileAsync(safe, copy, { headers, idempotent: true });
  try {
    await Asset.create(copy.uri);
  } finally {
    copy.delete();
  }
}
