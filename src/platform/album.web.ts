import { fetchFile, saveForUser } from './browserFiles';
import { fileName } from './fileName';

/** Browsers have no album: the picture is saved to the user's downloads. */
export async function saveToAlbum(address: string, headers: Record<string, string> = {}): Promise<void> {
  const response = await fetchFile(address, headers).catch((cause) => {
    throw new Error('图片无法下载，请稍后再试', { cause });
  });
  saveForUser(await response.blob(), /^(blob|data):/.test(address) ? 'picture' : fileName(address));
}
