import { Linking } from 'react-native';

/** Characters that `URL` doesn't encode, but for which Android's `java.net.URI` throws, such as a lone "%". */
const REFUSED_BY_ANDROID = /%(?![\da-f]{2})|[[\]\\^`{|}]/gi;
const encoded = (part: string) => part.replace(REFUSED_BY_ANDROID, (character) => encodeURIComponent(character));

/**
 * Returns the address, encoded, if it is a complete http or https URL; null for everything else, including
 * `javascript:` and `file:`.
 */
export function webAddress(address: string): string | null {
  try {
    const url = new URL(address.trim());
    if (url.protocol !== 'https:' && url.protocol !== 'http:') return null;
    url.pathname = encoded(url.pathname);
    url.search = encoded(url.search);
    return url.href;
  } catch {
    return null;
  }
}

async function open(address: string): Promise<boolean> {
  try {
    await Linking.openURL(address);
    return true;
  } catch {
    // Don't log the error: it contains the address, which may contain a token.
    console.warn('Nothing on this device opens the address');
    return false;
  }
}

/** Opens the page in the system's browser. Resolves to false if it isn't an http(s) URL or can't be opened. */
export async function openWebPage(address: string): Promise<boolean> {
  const safe = webAddress(address);
  return safe !== null && open(safe);
}

/** Opens the dialler with the number filled in. Resolves to false if the device can't dial. */
export const dial = (number: string): Promise<boolean> => open(`tel:${number.replace(/[^\d+,-]/g, '')}`);
