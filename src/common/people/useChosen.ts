import { useState } from 'react';

/** What is ticked, in the order of ticking. */
export function useChosen<Key>(first: Key[] = []) {
  const [chosen, setChosen] = useState(first);
  const toggle = (key: Key) =>
    setChosen((old) => (old.includes(key) ? old.filter((other) => other !== key) : [...old, key]));
  return { chosen, toggle, setChosen };
}
