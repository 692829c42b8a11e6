import { useEffect, useState } from 'react';
import { plainPerson } from '@/core/entered';
import { once } from '@/platform/once';

/** Whether the typed text matches the name. */
export type NameMatches = (name: string, typed: string) => boolean;

const asWritten: NameMatches = (name, typed) =>
  [(text: string) => text.trim(), plainPerson].some((form) =>
    form(name).toLowerCase().includes(form(typed).toLowerCase()),
  );

/** Matches names by characters or pinyin ("zhangsan", "zs"). The pinyin table is loaded with the first search. */
export const loadNameSearch = once(async (): Promise<NameMatches> => {
  const { default: pinyin } = await import('pinyin-match');
  return (name, typed) => asWritten(name, typed) || Boolean(pinyin.match(name, typed.trim()));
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
