/**
 * For when a part of the app can't be fetched: a new version may have taken its place on the server. Then the page
 * names other scripts than this one runs, and is loaded anew; after that they agree, so it happens once.
 */
export async function loadNewVersion() {
  const response = await fetch(location.href, { cache: 'no-store' }).catch(() => undefined);
  if (!response?.ok) return;
  const scripts = [...(await response.text()).matchAll(/<script[^>]+src="([^"]+)"/g)].map(([, address]) => address);
  const running = [...document.scripts].map((script) => script.getAttribute('src'));
  if (scripts.some((address) => !running.includes(address.replaceAll('&amp;', '&')))) location.reload();
}
