const marks = new Set<string>();

/** Marks that last until the app is started again, such as for what is shown once per start. */
export const thisStart = {
  mark(name: string): void {
    marks.add(name);
  },
  has: (name: string) => marks.has(name),
};
