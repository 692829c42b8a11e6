import { Linking } from 'react-native';
import { openWebPage } from '@/platform/links';

export const isContactLink = (address: string) => /^\s*(tel|sms|mailto):/i.test(address);

/**
 * Opens a link from an article or a message: a web page, a number to dial or a mail address. Everything else, scripts
 * and files above all, stays closed.
 */
export async function openLink(address: string): Promise<boolean> {
  if (!isContactLink(address)) return openWebPage(address);
  return Linking.openURL(address.trim()).then(
    () => true,
    () => false,
  );
}
