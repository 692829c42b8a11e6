// Only for the `.web.ts` modules of this folder.

import { webAddress } from './links';

/** Saves the data to the user's downloads. */
export function saveForUser(data: Blob, name: string) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(data);
  link.download = name;
  link.click();
  // The browser reads the data after the click; a minute is plenty.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

export async function fetchFile(address: string, headers: Record<string, string>, signal?: AbortSignal) {
  // `blob:` and `data:` URLs are no web addresses, but can be fetched.
  const response = await fetch(webAddress(address) ?? address, { headers, signal });
  if (!response.ok) throw new Error(`The server answered ${response.status}.`);
  return response;
}
