import { type SyntheticEvent, useRef } from 'react';

/** What a person can set. A search only looks for something. */
const ENTRIES = 'input:not([type="search"]), textarea, select, [aria-pressed], [aria-haspopup="dialog"]';

/**
 * Knows whether somebody has changed what is typed and chosen in a window. `note` is called before each thing that is
 * done there; what was loaded until the first one is no change.
 */
export function useWindowChanges() {
  const area = useRef<Element>(null);
  const before = useRef('');
  return {
    note: ({ currentTarget, type }: SyntheticEvent) => {
      if (area.current) return;
      area.current = currentTarget;
      // Words that are spoken or filled in come without a key, and are there already.
      if (type !== 'input') before.current = entriesIn(currentTarget);
    },
    haveChanged: () => area.current !== null && entriesIn(area.current) !== before.current,
  };
}

function entriesIn(area: Element): string {
  const entries = [...area.querySelectorAll(ENTRIES)].map((entry) => {
    if (entry instanceof HTMLInputElement) return entry.checked ? [entry.value] : entry.value;
    if (entry instanceof HTMLTextAreaElement || entry instanceof HTMLSelectElement) return entry.value;
    return entry.ariaPressed ?? entry.textContent;
  });
  return JSON.stringify(entries);
}
