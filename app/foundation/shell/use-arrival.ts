import { useEffect, useState } from 'react';

/** Whether a frame of this page load has shown its links; the next ones know from the start what to show. */
let haveLinksShown = false;

/**
 * How far the frame is after the page was loaded afresh. At first it knows neither the user nor which links the
 * settings leave; the bars keep their contents back for that moment, so that nothing moves under the pointer.
 */
export function useArrival(isUserKnown: boolean, isSettled: boolean): 'unknown' | 'loading' | undefined {
  const [hasArrived, setArrived] = useState(haveLinksShown);
  // For good: a poll that fails and asks again hides nothing.
  if (isUserKnown && isSettled && !hasArrived) setArrived(true);
  useEffect(() => {
    if (isUserKnown) haveLinksShown = true;
  }, [isUserKnown]);

  if (!isUserKnown) return 'unknown';
  return hasArrived ? undefined : 'loading';
}
