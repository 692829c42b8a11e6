import { useEffect } from 'react';
import { useIsSeen } from '@/common/navigation';
import { signal } from '@/core/signal';

let pages = 0;
const { tell, watch } = signal();
export const watchEdge = watch;

function count(change: number) {
  pages += change;
  tell();
}

export const isEdgeBlack = () => pages > 0;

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
