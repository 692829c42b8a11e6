import { fileName } from './fileName';
import { webAddress } from './links';

/** Saves a picture or video, from the web or from this device, to the photo album. Rejects when that fails. */
export async function saveToAlbum(address: string, headers: Record<string, string> = {}): Promise<void> {
  const [{ File, Paths }, { Asset }] = await Promise.all([import('expo-file-system'), import('expo-media-library')]);
  const safe = webAddress(address);
  if (!safe) {
    await Asset.create(address);
    return;
  }
  const name = fileName(address);
  // The album needs the extension to know the file's type.
  const copy = new File(Paths.cache, /\.\w+$/.test(name) ? name : `${name}.jpg`);
  await File.downloadFileAsync(safe, copy, { headers, idempotent: true }).catch((cause) => {
    throw new Error('图片无法下载，请稍后再试', { cause });
  });
  try {
    await Asset.create(copy.uri);
  } finally {
    copy.delete();
  }
}
