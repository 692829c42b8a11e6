/** Has the browser ask before the page is closed or loaded anew, until what it gives back is called. */
export function askBeforePageLeaves() {
  const ask = (event: Event) => event.preventDefault();
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
}
