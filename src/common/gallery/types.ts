import type { ReactNode } from 'react';

/** One component in one state. `render` is rendered as a component, so it may use hooks. */
export interface GalleryEntry {
  name: string;
  render: () => ReactNode;
}
