import { useEffect, useState } from 'react';
import { plainPerson } from '@/core/entered';
import { once } from '@/platform/once';

/** Whether the typed text matches the name. */
export type NameMatches = (name: string, typed: string) => boolean;

const has: NameMatches = (name, typed) => name.toLowerCase().includes(typed.toLowerCase());
const asWritten: NameMatches = (name, typed) => has(name, typed) || has(plainPerson(name), plainPerson(typed));

/** Matches names by characters or pinyin ("zhangsan", "zs"). The pinyin table is loaded with the first search. */
export const loadNameSearch = once(async (): Promise<NameMatches> => {
  const { default: pinyin } = await import('pinyin-match');
  return (name, typed) => asWritten(name, typed) || Boolean(pinyin.match(name, typed));
});

/** The same as a hook. Until the pinyin table is loaded, only characters match. */
export function useNameSearch(): NameMatches {
  const [matches, setMatches] = useState(() => asWritten);
  useEffect(() => {
    loadNameSearch().then(
      (found) => setMatches(() => found),
      (error) => console.warn('Names are not found by their pinyin', error),
    );
  }, []);
  return matches;
}
