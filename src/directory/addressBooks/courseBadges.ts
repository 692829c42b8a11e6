/** The first rule whose word a course's name holds gives its badge. "璟" begins the brand of the English courses. */
const rules = [
  ['口', '口'],
  ['璟', '英'],
  ['练字', '书'],
  ['全脑', '4M'],
] as const;

const getCourseName = (name: string) => rules.find(([word]) => name.includes(word))?.[1] ?? [...name][0];

/** One badge for each line of courses, in the order in which they first come. */
export const courseBadges = (names: (string | undefined)[]): string[] => [
  ...new Set(names.flatMap((name) => (name ? getCourseName(name) : []))),
];

const tints = ['brand', 'warning', 'success', 'info', 'danger'] as const;
/** The look of a course's tag, by its place. */
export const tintAt = (index: number) => tints[index % tints.length];
