import { Toast } from '@/common/dialog';
import { scanCode } from '@/common/media/scanCode';
import type { Navigation } from '@/common/navigation';
import { scanQRCode } from '@/core/actions/user';
import { call } from '@/core/operation';
import { webAddress } from '@/platform/links';

/** Codes of the server, such as those that unlock a door, may be https addresses too: only plain http ones are pages. */
export const isPage = (text: string) => text.toLowerCase().includes('http://') && webAddress(text) !== null;

/** Scans a code, and opens the page that it names or hands it to the server. */
export async function scan(navigation: Navigation<'Home'>) {
  const text = await scanCode();
  if (!text) return;
  if (isPage(text)) {
    navigation.navigate('QKIFrame', { iframeInfo: { showHeader: true, title: '网页', url: text } });
    return;
  }
  const { ok, message } = await call(scanQRCode(text));
  if (ok) Toast.loading(message, { seconds: 3 });
  else Toast.info(message);
}
