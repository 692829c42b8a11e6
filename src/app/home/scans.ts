import { Platform } from 'react-native';
import { Toast } from '@/common/dialog';
import { scanCode } from '@/common/media/scanCode';
import type { Navigation } from '@/common/navigation';
import { scanQRCode } from '@/core/actions/user';
import { call } from '@/core/operation';
import { openWebPage, webAddress } from '@/platform/links';

/**
 * Whether the text is the URL of a web page. Only http counts: codes for the server, such as those that unlock a door,
 * can be https URLs.
 */
export const isPage = (text: string) => text.toLowerCase().includes('http://') && webAddress(text) !== null;

/** Scans a QR code. Opens it if it is a web page, otherwise sends it to the server. */
export async function scan(navigation: Navigation<'Home'>) {
  const text = await scanCode();
  if (!text) return;
  if (isPage(text)) {
    // Release builds can't show http themselves. In a browser, which can, a new tab would be blocked as a pop-up.
    if (Platform.OS === 'web')
      navigation.navigate('QKIFrame', { iframeInfo: { showHeader: true, title: '网页', url: text } });
    else if (!(await openWebPage(text))) Toast.info('无法打开该地址');
    return;
  }
  const { ok, message } = await call(scanQRCode(text));
  if (ok) Toast.loading(message, { seconds: 3 });
  else Toast.info(message);
}
