import { saveForUser } from './browserFiles';
import { fileName } from './fileName';
import { openWebPage } from './links';

// Not HTML and SVG: their scripts would run in this app's origin.
const HARMLESS = /^(image\/(?!svg)|video\/|audio\/|application\/pdf|text\/plain)/;

/** Opens a downloaded file in a new tab, or saves it to the user's downloads if that isn't possible. */
export async function openFile(path: string): Promise<void> {
  const kept = await caches.match(path);
  if (!kept) throw new Error('The browser no longer has this file.');
  const data = await kept.blob();
  const shown = HARMLESS.test(data.type) && window.open(URL.createObjectURL(data), '_blank');
  if (!shown) saveForUser(data, fileName(path));
}

/** Opens a document from the web in a new tab. */
export async function viewDocument(address: string, _name: string): Promise<void> {
  if (!(await openWebPage(address))) throw new Error('Only documents from the web can be shown.');
}

/** Browsers show documents themselves. */
export const setDocumentViewer = (_show: (path: string) => void) => {};
