/*
 * Hands the view to the browser's full screen API as a DOM element; listeners also hear when the
 * user leaves with Escape.
 */
import type { fullScreen as onPhones } from './fullScreen';

export const fullScreen: typeof onPhones = {
  async set(view) {
    const element = view as unknown as HTMLElement | undefined;
    // Without `requestFullscreen`, the whole chain is skipped.
    if (element) await element.requestFullscreen?.().catch((error) => console.warn('No full screen', error));
    else if (document.fullscreenElement) await document.exitFullscreen();
  },
  onChange(listener) {
    const tell = () => listener(document.fullscreenElement);
    document.addEventListener('fullscreenchange', tell);
    return () => document.removeEventListener('fullscreenchange', tell);
  },
};
