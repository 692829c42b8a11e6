import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';
import { fileName } from './fileName';
import { webAddress } from './links';

const FLAG_GRANT_READ_URI_PERMISSION = 1;

/** What the web view of iPhones can show. */
const SHOWN = /^\.(pdf|docx?|xlsx?|pptx?|txt|csv|mp3|m4a|aac|wav|mp4|m4v|mov)$/i;

let showDocument: ((path: string) => void) | undefined;

/** Sets what shows a document within this app. Only iPhones need it, which offer no other way to just read it. */
export function setDocumentViewer(show: (path: string) => void) {
  showDocument = show;
}

/** The content of a file of this app, in Base64. */
export const readFile = (path: string): Promise<string> => new File(path).base64();

/** Opens the system's menu to save a file of this app or to pass it on. */
export async function shareFile(path: string): Promise<void> {
  const { shareAsync } = await import('expo-sharing');
  await shareAsync(path);
}

/**
 * Opens a file of this app in another app, and rejects if there is none for it. On iPhones, shows it in this app if the
 * web view can, and otherwise the share menu.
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
  } else if (showDocument && SHOWN.test(file.extension)) {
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
