import { useEffect, useState } from 'react';
import { saveNow } from '@/core/store/persistence';

/** The login continues after this time, even if it can't be saved. */
const TIMEOUT_MS = 2000;

/**
 * False while a new login is being saved. Home is only rendered afterwards: it would delay the saving, and the user
 * must still be logged in after reloading the page.
 */
export function useLoginSaved(loginKey: string) {
  const [saved, setSaved] = useState(loginKey);
  useEffect(() => {
    if (saved === loginKey) return;
    let counts = true;
    const done = () => counts && setSaved(loginKey);
    const timer = setTimeout(done, TIMEOUT_MS);
    saveNow().then(done);
    return () => {
      counts = false;
      clearTimeout(timer);
    };
  }, [saved, loginKey]);
  return saved === loginKey;
}
