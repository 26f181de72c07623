import { useEffect, useState } from 'react';

/** Whether a frame of this page load has shown its links; the next ones know from the start what to show. */
let haveLinksShown = false;

/**
 * How far the frame is after the page was loaded afresh. At first it knows neither the user nor which links the
 * settings leave; the bars keep their contents back for that moment, so that nothing moves under the pointer.
 */
export function useArrival(isUserKnown: boolean, isSettled: boolean): 'unknown' | 'loading' | undefined {
  const [isFirst] = useState(!haveLinksShown);
  const [hasArrived, setArrived] = useState(!isFirst);
  // For good: a poll that fails and asks again hides nothing.
  if (isUserKnown && isSettled && !hasArrived) setArrived(true);
  const arrival = !isUserKnown ? 'unknown' : hasArrived ? undefined : 'loading';

  useEffect(() => {
    if (arrival === 'unknown') return;
    haveLinksShown = true;
    // With the next frame, which lays out the page anyway.
    if (isFirst) requestAnimationFrame(showOpenLink);
  }, [arrival, isFirst]);

  return arrival;
}

/** The open page's own link may be far down. Later pages find the bars as they were left. */
function showOpenLink(): void {
  for (const link of document.querySelectorAll('.shell-links [aria-current]'))
    link.scrollIntoView({ block: 'nearest' });
}
