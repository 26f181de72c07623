import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';

/**
 * Asks about each text that is typed or pasted into a box before it enters. One that is refused changes nothing: what
 * was selected stays so, and the next key replaces it. React's own event of this name would lose the selection on
 * phones. `next` is the whole text as it would be.
 */
export function useEntryCheck(takes: (added: string, next: string) => boolean): {
  box: RefObject<HTMLInputElement | null>;
  /** The last text that was pasted is refused, which the box should say; a refused key explains itself. */
  isPasteRefused: boolean;
} {
  const box = useRef<HTMLInputElement>(null);
  const [isPasteRefused, setIsPasteRefused] = useState(false);
  const check = useEffectEvent((event: InputEvent) => {
    const { value, selectionStart, selectionEnd } = event.currentTarget as HTMLInputElement;
    const added = event.data;
    // What deletes adds no text, and a word that is being composed can't be refused.
    if (added === null || event.isComposing) return setIsPasteRefused(false);
    const next = value.slice(0, selectionStart ?? 0) + added + value.slice(selectionEnd ?? 0);
    const isTaken = takes(added, next);
    if (!isTaken) event.preventDefault();
    setIsPasteRefused(!isTaken && added.length > 1);
  });
  useEffect(() => {
    const { current } = box;
    const forget = () => setIsPasteRefused(false);
    current?.addEventListener('beforeinput', check);
    current?.addEventListener('blur', forget);
    return () => {
      current?.removeEventListener('beforeinput', check);
      current?.removeEventListener('blur', forget);
    };
  }, []);
  return { box, isPasteRefused };
}
