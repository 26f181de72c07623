import { useCallback, useSyncExternalStore } from 'react';

/**
 * Whether the window answers to a media query; false in the first view. Only for what can't be left to the styles, such
 * as long lists that would otherwise be drawn twice.
 */
export function useMediaQuery(query: string): boolean {
  const subscribe = useCallback(
    (onChange: () => void) => {
      const media = window.matchMedia(query);
      media.addEventListener('change', onChange);
      readers.add(onChange);
      return () => {
        media.removeEventListener('change', onChange);
        readers.delete(onChange);
      };
    },
    [query],
  );
  return useSyncExternalStore(
    subscribe,
    () => read(query),
    () => false,
  );
}

const readers = new Set<() => void>();
const answers = new Map<string, boolean>();
let holders = 0;

function read(query: string): boolean {
  if (holders === 0 || !answers.has(query)) answers.set(query, window.matchMedia(query).matches);
  return answers.get(query) === true;
}

/**
 * Leaves the page as it is until the returned function is called, though a tablet may be turned meanwhile. A dialog may
 * belong to a row, which would be drawn anew, and what is typed in the dialog would go with it.
 */
export function holdLayout(): () => void {
  holders++;
  return () => {
    holders--;
    if (holders > 0) return;
    for (const onChange of readers) onChange();
  };
}
