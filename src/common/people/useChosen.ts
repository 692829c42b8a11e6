import { useState } from 'react';

/** What is ticked, in the order of ticking. */
export function useChosen<Key>() {
  const [chosen, setChosen] = useState<Key[]>([]);
  const toggle = (key: Key) =>
    setChosen((old) => (old.includes(key) ? old.filter((other) => other !== key) : [...old, key]));
  return { chosen, toggle, setChosen };
}
