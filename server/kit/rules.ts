/** Lets a journey make a path misbehave. `path` is written as the client writes it; "*" is every path. */
export interface Rule {
  path: string;
  /** Refuses the request with this text. */
  refuse?: string;
  /** Answers with this HTTP status. */
  status?: number;
  /** Answers this many milliseconds later. */
  delay?: number;
  /** Closes the connection without an answer. */
  drop?: boolean;
  /** How many requests it holds for; absent: until the rules are cleared. */
  times?: number;
}

let rules: Rule[] = [];

export const addRule = (rule: Rule) => rules.push({ ...rule });
export const clearRules = () => {
  rules = [];
};

/** Letter case, doubled slashes, a leading "/" and the query make no difference between paths. */
export const pathKey = (path: string) =>
  path
    .split('?')[0]
    .replace(/\/{2,}/g, '/')
    .replace(/^\/|\/$/g, '')
    .toLowerCase();

/** The rule that holds for this request, if any. Asking uses up one of its times. */
export function ruleFor(path: string): Rule | undefined {
  const rule = rules.find((each) => each.path === '*' || pathKey(each.path) === pathKey(path));
  if (rule?.times !== undefined) {
    rule.times -= 1;
    if (rule.times <= 0) rules = rules.filter((each) => each !== rule);
  }
  return rule;
}
