import { useEffect } from 'react';
import { useIsSeen } from '@/common/navigation';

let pages = 0;
const listeners = new Set<() => void>();

function count(change: number) {
  pages += change;
  for (const listener of listeners) listener();
}

export const isEdgeBlack = () => pages > 0;

export function watchEdge(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/**
 * For pages that are black down to their lower edge. On Android, the app ends above the navigation bar: this blackens
 * the strip under that bar, too.
 */
export function BlackEdge() {
  const isSeen = useIsSeen();
  useEffect(() => {
    if (!isSeen) return;
    count(1);
    return () => count(-1);
  }, [isSeen]);
  return null;
}
