import { useEffect, useState } from 'react';
import { saveNow } from '@/core/store/persistence';

/** A disk that doesn't answer must not keep anybody out. */
const TIMEOUT_MS = 2000;

/**
 * False for the moment in which a new login is being written. Drawing Home would hold the writing up, and whoever sees
 * Home may load the page anew and expects to be logged in.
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
