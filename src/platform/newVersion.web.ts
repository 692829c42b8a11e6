/**
 * Call this when a chunk can't be fetched: a new version may have replaced it on the server. The page there then has
 * other script URLs than this one, which is reloaded. This can't loop, since the URLs are the same afterwards.
 */
export async function loadNewVersion() {
  const response = await fetch(location.href, { cache: 'no-store' }).catch(() => undefined);
  if (!response?.ok) return;
  const scripts = [...(await response.text()).matchAll(/<script[^>]+src="([^"]+)"/g)].map(([, address]) => address);
  const running = [...document.scripts].map((script) => script.getAttribute('src'));
  if (scripts.some((address) => !running.includes(address.replaceAll('&amp;', '&')))) location.reload();
}
