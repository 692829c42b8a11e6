import { Linking } from 'react-native';
import { openWebPage } from '@/platform/links';

export const isContactLink = (address: string) => /^\s*(tel|sms|mailto):/i.test(address);

/**
 * Opens a link from an article or message: a web page, a phone number or a mail address. All other URLs, such as
 * scripts and files, are ignored.
 */
export async function openLink(address: string): Promise<boolean> {
  if (!isContactLink(address)) return openWebPage(address);
  return Linking.openURL(address.trim()).then(
    () => true,
    () => false,
  );
}
