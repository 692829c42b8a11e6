import { saveForUser } from './browserFiles';
import { fileName } from './fileName';
import { openWebPage } from './links';

// A page or drawing would run its scripts as a part of this app.
const HARMLESS = /^(image\/(?!svg)|video\/|audio\/|application\/pdf|text\/plain)/;

/** Shows a file that this app keeps in a new tab, or hands it to the user's downloads when a tab can't show it. */
export async function openFile(path: string): Promise<void> {
  const kept = await caches.match(path);
  if (!kept) throw new Error('The browser no longer has this file.');
  const data = await kept.blob();
  const shown = HARMLESS.test(data.type) && window.open(URL.createObjectURL(data), '_blank');
  if (!shown) saveForUser(data, fileName(path));
}

/** Shows a document from the web in a tab of its own. */
export async function viewDocument(address: string, _name: string): Promise<void> {
  if (!(await openWebPage(address))) throw new Error('Only documents from the web can be shown.');
}
