import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { tellWrongBox } from '#app/foundation/ui/presses/wrong-boxes.ts';

export type TextBox = HTMLInputElement | HTMLTextAreaElement;

/** What is to stand in a box, and where the caret goes. */
export type Entry = { text: string; caret: number };

/** What stands in a box before something enters it; `start` and `end` are those of what is selected. */
export type Before = { text: string; start: number; end: number };

/** So that what `enterText` writes isn't asked about again. */
let isWriting = false;

/**
 * Asks about each text that is typed or pasted into a box before it enters. `take` gives what then stands there, or in
 * words why the box doesn't take it: the box stays as it is, with what is selected in it, and the next key replaces that.
 * React's own event of this name would lose the selection on phones.
 */
export function useEntryCheck<Box extends TextBox>(
  take: (added: string, before: Before) => Entry | string,
  /** Drops a text that the box doesn't take: see `clearWrongBoxes`. */
  forget = () => {},
): {
  box: RefObject<Box | null>;
  /** Why the last text that was pasted is refused, which the box should say; a refused key explains itself. */
  refusal: string;
} {
  const box = useRef<Box>(null);
  const [refusal, setRefusal] = useState('');
  const check = useEffectEvent((event: InputEvent) => {
    const { value: text, selectionStart: start, selectionEnd: end } = event.currentTarget as Box;
    const { data: added } = event;
    if (isWriting) return;
    // What deletes adds no text, a word that is being composed can't be refused, and boxes for mail addresses have no caret.
    if (added === null || event.isComposing || start === null || end === null) return setRefusal('');
    const entry = take(added, { text, start, end });
    const isRefused = typeof entry === 'string';
    setRefusal(isRefused && added.length > 1 ? entry : '');
    if (!isRefused && entry.text === text.slice(0, start) + added + text.slice(end)) return;
    event.preventDefault();
    if (!isRefused) enterText(event.currentTarget as Box, entry);
  });
  const drop = useEffectEvent(forget);
  useEffect(() => {
    const listening = new AbortController();
    const hear = (type: string, listener: (event: Event) => void) =>
      box.current?.addEventListener(type, listener, { signal: listening.signal });
    hear('beforeinput', (event) => check(event as InputEvent));
    hear('blur', () => setRefusal(''));
    hear('reset', () => drop());
    // Its form tells of it as a button does.
    hear('invalid', (event) => {
      const { form, validity } = event.target as Box;
      if (form && validity.customError) {
        event.preventDefault();
        tellWrongBox(form);
      }
    });
    return () => listening.abort();
  }, []);
  return { box, refusal };
}

/**
 * Writes a text into the box that one types in, as typing does: one "Undo" takes it back. A text that is only set would
 * leave the browser with steps that no longer fit, and they would spoil this box and others.
 */
export function enterText(box: TextBox, { text, caret }: Entry): void {
  const { value: before } = box;
  const shorter = Math.min(before.length, text.length);
  let start = 0;
  while (start < shorter && before[start] === text[start]) start++;
  let same = 0;
  while (same < shorter - start && before.at(-1 - same) === text.at(-1 - same)) same++;
  const added = text.slice(start, text.length - same);
  isWriting = true;
  if (before !== text) {
    box.setSelectionRange(start, before.length - same);
    document.execCommand(added ? 'insertText' : 'delete', false, added);
  }
  isWriting = false;
  // What the browser fills in by itself comes without the focus.
  if (box.value !== text) box.value = text;
  box.setSelectionRange(caret, caret);
}
