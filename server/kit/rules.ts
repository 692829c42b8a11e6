/**
 * Makes requests to a path fail or wait, for the journeys. `path` is spelled as in the client; "*" matches every path.
 */
export interface Rule {
  path: string;
  /** Fails with this message. */
  refuse?: string;
  /** Responds with this HTTP status. */
  status?: number;
  /** Delays the response by this many milliseconds. */
  delay?: number;
  /** Closes the connection without a response. */
  drop?: boolean;
  /** The number of requests it applies to; if absent, it applies until the rules are cleared. */
  times?: number;
}

let rules: Rule[] = [];

export const addRule = (rule: Rule) => rules.push({ ...rule });
export const clearRules = () => {
  rules = [];
};

/** Normalises a path: ignores upper and lower case, double slashes, a leading "/" and the query. */
export const pathKey = (path: string) =>
  path
    .split('?')[0]
    .replace(/\/{2,}/g, '/')
    .replace(/^\/|\/$/g, '')
    .toLowerCase();

/** The rule for this request, if any. Each call counts as one of its `times`. */
export function ruleFor(path: string): Rule | undefined {
  const rule = rules.find((each) => each.path === '*' || pathKey(each.path) === pathKey(path));
  if (rule?.times !== undefined) {
    rule.times -= 1;
    if (rule.times <= 0) rules = rules.filter((each) => each !== rule);
  }
  return rule;
}
