const marks = new Set<string>();

/** What has happened since the app was started. */
export const thisStart = {
  mark(name: string): void {
    marks.add(name);
  },
  has: (name: string) => marks.has(name),
};
