import { useRef, useState } from 'react';

/** What fields hold. `useForm` adds the way to save it. */
export function useValues<Values extends object>(start: Values | (() => Values)) {
  const [first, setFirst] = useState(start);
  const [values, setValues] = useState(first);
  const newest = useRef(values);
  const set = (changes: Partial<Values> | ((values: Values) => Partial<Values>)) => {
    newest.current = { ...newest.current, ...(typeof changes === 'function' ? changes(newest.current) : changes) };
    setValues(newest.current);
  };
  return {
    values,
    /** The same without the user's changes. */
    first,
    /** For a handler, which reads what another one wrote just before. */
    current: () => newest.current,
    set,
    /** Takes values that the server has: they are no change of the user's. */
    fill: (loaded: Partial<Values>) => {
      setFirst((old) => ({ ...old, ...loaded }));
      set(loaded);
    },
  };
}
