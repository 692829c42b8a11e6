import { useEffect, useState } from 'react';
import { once } from '@/platform/once';

/** Whether the typed text finds the name. */
export type NameMatches = (name: string, typed: string) => boolean;

const asWritten: NameMatches = (name, typed) => name.toLowerCase().includes(typed.trim().toLowerCase());

/** Names are found as they stand or by their pinyin ("zhangsan", "zs"), whose table comes with the first search. */
export const loadNameSearch = once(async (): Promise<NameMatches> => {
  const { default: pinyin } = await import('pinyin-match');
  return (name, typed) => asWritten(name, typed) || Boolean(pinyin.match(name, typed.trim()));
});

/** The same for what searches while it is drawn; until the table is there, names are found as they stand. */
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
