import { Linking } from 'react-native';

/** What a browser lets pass in an address, while Android's own `java.net.URI` throws: a "%" that encodes nothing, say. */
const REFUSED_BY_ANDROID = /%(?![\da-f]{2})|[[\]\\^`{|}]/gi;
const encoded = (part: string) => part.replace(REFUSED_BY_ANDROID, (character) => encodeURIComponent(character));

/**
 * The address, encoded, when it is a whole http or https address; null for everything else, scripts and files included.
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
    // The error names the address, which may carry a login.
    console.warn('Nothing on this device opens the address');
    return false;
  }
}

/** Shows the page in the system's browser. false: not an http(s) address, or nothing opens it. */
export async function openWebPage(address: string): Promise<boolean> {
  const safe = webAddress(address);
  return safe !== null && open(safe);
}

/** Opens the dialler with the number filled in. false where the device can't dial. */
export const dial = (number: string): Promise<boolean> => open(`tel:${number.replace(/[^\d+,-]/g, '')}`);
