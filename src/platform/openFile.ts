import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';
import { fileName } from './fileName';
import { webAddress } from './links';

const FLAG_GRANT_READ_URI_PERMISSION = 1;

/** Opens a file of this app in another app. Rejects if there is none for it. */
export async function openFile(path: string): Promise<void> {
  const file = new File(path);
  if (Platform.OS === 'android') {
    const { startActivityAsync } = await import('expo-intent-launcher');
    // Android finds no MIME type for names with Chinese characters or spaces, so look up the extension alone.
    const { type } = new File(Paths.cache, `file${file.extension}`);
    await startActivityAsync('android.intent.action.VIEW', {
      data: file.contentUri,
      type: type || '*/*',
      flags: FLAG_GRANT_READ_URI_PERMISSION,
    });
  } else {
    const { shareAsync } = await import('expo-sharing');
    await shareAsync(file.uri);
  }
}

/** Opens a document from the web in another app. `name` needs its extension. */
export async function viewDocument(address: string, name: string): Promise<void> {
  const safe = webAddress(address);
  if (!safe) throw new Error('Only documents from the web can be shown.');
  const folder = new Directory(Paths.cache, 'documents');
  folder.create({ intermediates: true, idempotent: true });
  const copy = await File.downloadFileAsync(safe, new File(folder, fileName(name)), { idempotent: true });
  await openFile(copy.uri);
}
