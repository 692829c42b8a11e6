/** The first rule whose text is in a course's name gives its badge. "璟" begins the brand of the English courses. */
const rules = [
  ['口', '口'],
  ['璟', '英'],
  ['练字', '书'],
  ['全脑', '4M'],
] as const;

const getCourseName = (name: string) => rules.find(([word]) => name.includes(word))?.[1] ?? [...name][0];

/** The badges of several courses without duplicates, in the order of the names. */
export const courseBadges = (names: (string | undefined)[]): string[] => [
  ...new Set(names.flatMap((name) => (name ? getCourseName(name) : []))),
];
