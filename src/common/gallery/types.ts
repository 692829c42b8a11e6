import type { ReactNode } from 'react';

/** One component in one state. `render` is drawn as a component: it may use hooks. */
export interface GalleryEntry {
  name: string;
  render: () => ReactNode;
}
