import { useEffect, useRef, useState } from 'react';

interface Options<Found> {
  search: (keyword: string) => Promise<Found>;
  onFound: (found: Found) => void;
  /** Milliseconds to wait after the last change of the keyword. */
  delay?: number;
}

/** Searches when the screen opens, and as the user types. Stale results are ignored. */
export function useLatestSearch<Found>({ search, onFound, delay = 300 }: Options<Found>) {
  const [keyword, setKeyword] = useState('');
  const [searching, setSearching] = useState(true);
  const newest = useRef({ search, onFound });
  newest.current = { search, onFound };
  useEffect(() => {
    let current = true;
    setSearching(true);
    const timer = setTimeout(async () => {
      const found = await newest.current.search(keyword);
      if (!current) return;
      setSearching(false);
      newest.current.onFound(found);
    }, delay);
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [keyword, delay]);
  return { keyword, setKeyword, searching };
}
