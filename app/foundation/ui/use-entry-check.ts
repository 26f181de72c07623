import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';

/**
 * Asks about each text that is typed or pasted into a box before it enters. One that is refused changes nothing: what
 * was selected stays so, and the next key replaces it. React's own event of this name would lose the selection on
 * phones. `next` is the whole text as it would be.
 */
export function useEntryCheck(takes: (added: string, next: string) => boolean): RefObject<HTMLInputElement | null> {
  const box = useRef<HTMLInputElement>(null);
  const check = useEffectEvent((event: InputEvent) => {
    const { value, selectionStart, selectionEnd } = event.currentTarget as HTMLInputElement;
    // What deletes adds no text.
    const added = event.data;
    if (added === null) return;
    const next = value.slice(0, selectionStart ?? 0) + added + value.slice(selectionEnd ?? 0);
    if (!takes(added, next)) event.preventDefault();
  });
  useEffect(() => {
    const { current } = box;
    current?.addEventListener('beforeinput', check);
    return () => current?.removeEventListener('beforeinput', check);
  }, []);
  return box;
}
