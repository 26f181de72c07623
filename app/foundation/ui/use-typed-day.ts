import { useState } from 'react';
import { isWholeDay, readTypedDay, tidyTypedDay, writeDay } from './typed-day.ts';

/**
 * The text of a date box: `day`, the screen's, until something else is typed, and again once that makes a whole day,
 * which is reported. A half-typed one stays when the box is left, and is marked.
 */
export function useTypedDay(day: string, report: (day: string) => void) {
  const [half, setHalf] = useState<{ text: string; isLeft: boolean; instead: string } | null>(null);
  // Another day from the screen, as of another record, replaces what was left half-typed.
  const isReplaced = half?.isLeft && half.instead !== day;
  if (isReplaced) setHalf(null);
  const typed = isReplaced ? null : half;

  const take = (newDay: string) => {
    setHalf(null);
    report(newDay);
  };
  return {
    text: typed?.text ?? writeDay(day),
    isHalf: typed !== null,
    /** While it is being typed, a day isn't wrong because its end is missing. */
    isMarked: typed !== null && (typed.isLeft || isWholeDay(typed.text)),
    change: (box: HTMLInputElement) => {
      const { text, caret } = tidyTypedDay(box.value, box.selectionStart ?? undefined);
      if (text !== box.value) {
        // Left to React, the changed text would send the caret to its end.
        box.value = text;
        box.setSelectionRange(caret, caret);
      }
      const newDay = isWholeDay(text) ? readTypedDay(text) : null;
      if (newDay || !text) take(newDay ?? '');
      else setHalf({ text, isLeft: false, instead: day });
    },
    /** The box is left, or its form is about to be sent. */
    finish: () => {
      if (!typed) return;
      const newDay = readTypedDay(typed.text);
      if (newDay) take(newDay);
      else setHalf({ text: typed.text, isLeft: true, instead: day });
    },
    forget: () => setHalf(null),
  };
}
