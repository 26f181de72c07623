import { useEffect, useEffectEvent, useState } from 'react';
import { plainDigits } from '#app/foundation/text/clean-text.ts';
import { changeText } from './composed-text.ts';
import { type DateKind, isTidyDate, isWholeDate, readDate, tidyDate, writeDate } from './typed-date.ts';

/**
 * The text of a date box: `date`, the screen's, until something else is typed, and again once that makes a whole date,
 * which is reported. A half-typed one stays when the box is left, and is marked; so does one that isn't possible there.
 */
export function useTypedDate(
  kind: DateKind,
  date: string,
  isPossible: (date: string) => boolean,
  report: (date: string) => void,
) {
  const [half, setHalf] = useState<{ text: string; isLeft: boolean; instead: string } | null>(null);
  // Another date from the screen, as of another record, replaces what was left half-typed.
  const isReplaced = half?.isLeft && half.instead !== date;
  if (isReplaced) setHalf(null);
  const typed = isReplaced ? null : half;

  const read = (text: string) => {
    const newDate = readDate(text, kind);
    return newDate && isPossible(newDate) ? newDate : null;
  };
  const take = (newDate: string) => {
    setHalf(null);
    report(newDate);
  };
  // Possible by now, as once the end of a period was moved too.
  const nowPossible = typed?.isLeft ? read(typed.text) : null;
  const takeLate = useEffectEvent(take);
  useEffect(() => {
    if (nowPossible) takeLate(nowPossible);
  }, [nowPossible]);
  return {
    text: typed?.text ?? writeDate(date, kind),
    isHalf: typed !== null,
    /** While it is being typed, a date isn't wrong because its end is missing. */
    isMarked: typed !== null && (typed.isLeft || isWholeDate(typed.text, kind)),
    change: (box: HTMLInputElement, isComposing: boolean) => {
      const tidy = (typedText: string) =>
        isTidyDate(typedText, kind) ? typedText : tidyDate(plainDigits(typedText), kind);
      const text = isComposing ? tidy(box.value) : changeText(box, tidy);
      const newDate = isWholeDate(text, kind) ? read(text) : null;
      if (newDate || !text) take(newDate ?? '');
      else setHalf({ text, isLeft: false, instead: date });
    },
    /** The box is left, or its form is about to be sent. */
    finish: () => {
      if (!typed) return;
      const newDate = read(typed.text);
      if (newDate) take(newDate);
      else setHalf({ text: typed.text, isLeft: true, instead: date });
    },
    forget: () => setHalf(null),
  };
}
