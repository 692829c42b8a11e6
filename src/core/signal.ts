/** Tells its watchers that a value outside of React has changed. `watch` is made for `useSyncExternalStore`. */
export function signal() {
  const watchers = new Set<() => void>();
  return {
    tell() {
      for (const watcher of watchers) watcher();
    },
    watch(watcher: () => void) {
      watchers.add(watcher);
      return () => void watchers.delete(watcher);
    },
  };
}
