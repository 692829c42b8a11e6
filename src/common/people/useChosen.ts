import { useState } from 'react';

/** A multiple choice, in the order in which the keys were chosen. */
export function useChosen<Key>(first: Key[] = []) {
  const [chosen, setChosen] = useState(first);
  const toggle = (key: Key) =>
    setChosen((old) => (old.includes(key) ? old.filter((other) => other !== key) : [...old, key]));
  return { chosen, toggle, setChosen };
}
