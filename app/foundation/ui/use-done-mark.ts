import { useEffect, useState } from 'react';

/** A mark such as "Saved!" that stands for a moment. Showing it again starts the moment anew. */
export function useDoneMark(forMs: number) {
  const [times, setTimes] = useState(0);
  useEffect(() => {
    if (times === 0) return;
    const timer = setTimeout(() => setTimes(0), forMs);
    return () => clearTimeout(timer);
  }, [times, forMs]);
  return { isShown: times > 0, show: () => setTimes((count) => count + 1), hide: () => setTimes(0) };
}
