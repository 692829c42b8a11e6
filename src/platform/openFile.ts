import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';
import { fileName } from './fileName';
import { webAddress } from './links';

const FLAG_GRANT_READ_URI_PERMISSION = 1;

/** What the web view of iPhones can show. */
const DOCUMENT = /^\.(pdf|docx?|xlsx?|pptx?)$/i;

let showDocument: ((path: string) => void) | undefined;

/** Sets what shows a document within this app. Only iPhones need it, which offer no other way to just read it. */
export function setDocumentViewer(show: (path: string) => void) {
  showDocument = show;
}

/** Opens the system's menu to save a file of this app or to pass it on. */
export async function shareFile(path: string): Promise<void> {
  const { shareAsync } = await import('expo-sharing');
  await shareAsync(path);
}

/**
 * Opens a file of this app in another app, and rejects if there is none for it. On iPhones, shows documents in this app,
 * and the share menu for other files.
 */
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
  } else if (showDocument && DOCUMENT.test(file.extension)) {
    showDocument(file.uri);
  } else {
    await shareFile(file.uri);
  }
}

/** Downloads a document from the web and opens it. `name` needs its extension. */
export async function viewDocument(address: string, name: string): Promise<void> {
  const safe = webAddress(address);
  if (!safe) throw new Error('Only documents from the web can be shown.');
  const folder = new Directory(Paths.cache, 'documents');
  folder.create({ intermediates: true, idempotent: true });
  const copy = await File.downloadFileAsync(safe, new File(folder, fileName(name)), { idempotent: true });
  await openFile(copy.uri);
}
