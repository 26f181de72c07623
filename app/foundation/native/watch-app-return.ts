/**
 * Calls back whenever the page comes to the front or leaves it. The Android app tells of its return by an event of its
 * own, because the page may not count as hidden behind another app. Gives what ends the watch.
 */
export function watchAppReturn(onChange: () => void): () => void {
  document.addEventListener('visibilitychange', onChange);
  document.addEventListener('resume', onChange);
  return () => {
    document.removeEventListener('visibilitychange', onChange);
    document.removeEventListener('resume', onChange);
  };
}

export const isPageVisible = (): boolean => document.visibilityState === 'visible';
