import { Linking, Platform } from 'react-native';

/** Characters that `URL` doesn't encode, but for which Android's `java.net.URI` throws, such as a lone "%". */
const REFUSED_BY_ANDROID = /%(?![\da-f]{2})|[[\]\\^`{|}]/gi;
const encoded = (part: string) => part.replace(REFUSED_BY_ANDROID, (character) => encodeURIComponent(character));

/** Release builds for phones load nothing over http, and neither does a browser in a page that came over https. */
export const refusesHttp = () => (Platform.OS === 'web' ? window.location.protocol === 'https:' : !__DEV__);

/** The address of a picture or file as this build can load it: http becomes https where http is refused. */
export const loadable = <T extends string | undefined>(address: T): T =>
  refusesHttp() ? (address?.replace(/^\s*http:/i, 'https:') as T) : address;

function checked(address: string): string | null {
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

/**
 * Returns the address, encoded and `loadable`, if it is a complete http or https URL; null for everything else, including
 * `javascript:` and `file:`.
 */
export function webAddress(address: string): string | null {
  const safe = checked(address);
  return safe && loadable(safe);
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
  const safe = checked(address);
  return safe !== null && open(safe);
}

/** A number and its extension, as in "0571-88881234 802" or "0571-88881234转802". */
const EXTENDED = /(\d{7})\D+(\d{1,5})$/;
const MOBILE = /^(86)?1[3-9]\d{9}$/;

/** Opens the dialler with the number filled in. Resolves to false if the device can't dial. */
export function dial(number: string): Promise<boolean> {
  // Without an extension, but with a blank in it: "1380000 0033".
  const isWhole = MOBILE.test(number.replace(/\D/g, ''));
  // A comma waits for the call to be answered.
  const address = isWhole ? number : number.replace(EXTENDED, '$1,$2');
  return open(`tel:${address.replace(/[^\d+,-]/g, '')}`);
}
