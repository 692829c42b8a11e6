import { fetchFile, saveForUser } from './browserFiles';
import { fileName } from './fileName';

/** Browsers have no album: the picture is saved to the user's downloads. */
export async function saveToAlbum(address: string, headers: Record<string, string> = {}): Promise<void> {
  const response = await fetchFile(address, headers);
  saveForUser(await response.blob(), /^(blob|data):/.test(address) ? 'picture' : fileName(address));
}
