import { useRef, useState } from 'react';

/** The values of form fields. `useForm` adds validation and saving. */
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
    /** The initial values, without the user's changes. */
    first,
    /** For event handlers: includes changes made since the last render. */
    current: () => newest.current,
    set,
    /** Sets values that come from the server: they don't count as changes by the user. */
    fill: (loaded: Partial<Values>) => {
      setFirst((old) => ({ ...old, ...loaded }));
      set(loaded);
    },
  };
}
