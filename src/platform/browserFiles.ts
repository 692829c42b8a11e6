// For the browser forms of this folder's modules only.

import { webAddress } from './links';

/** Puts the data among the user's downloads. */
export function saveForUser(data: Blob, name: string) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(data);
  link.download = name;
  link.click();
  // The browser reads the data after the click; a minute is plenty.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

export async function fetchFile(address: string, headers: Record<string, string>, signal?: AbortSignal) {
  // What this page holds itself is no web address.
  const response = await fetch(webAddress(address) ?? address, { headers, signal });
  if (!response.ok) throw new Error(`The server answered ${response.status}.`);
  return response;
}
