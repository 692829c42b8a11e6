import { Linking } from 'react-native';

/** The address when it is a whole http or https address; null for everything else, scripts and files included. */
export function webAddress(address: string): string | null {
  try {
    const { protocol, href } = new URL(address.trim());
    return protocol === 'https:' || protocol === 'http:' ? href : null;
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
