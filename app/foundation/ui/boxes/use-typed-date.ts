import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { plainDigits } from '#app/foundation/text/clean-text.ts';
import { changeText } from './composed-text.ts';
import {
  type DateKind,
  isTidyDate,
  isWholeDate,
  readDate,
  type TypedInto,
  tidyDate,
  typeIntoDate,
  writeDate,
} from './typed-date.ts';
import type { Before } from './use-entry-check.ts';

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
  /** What was typed last, and the screen's date before that row of keys. */
  const last = useRef<(TypedInto & { before: string }) | null>(null);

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
    enter: (added: string, into: Before) => {
      const plain = plainDigits(added);
      const entry = typeIntoDate(plain, into, last.current, kind);
      const goesOn = entry?.row !== plain;
      if (entry) last.current = { ...entry, before: (goesOn && last.current?.before) || date };
      return entry;
    },
    change: (box: HTMLInputElement, isComposing: boolean) => {
      const tidy = (typedText: string) => {
        const plain = plainDigits(typedText);
        // Slashes alone are what is left of a date that was deleted from its beginning.
        if (!/\d/.test(plain)) return '';
        return isTidyDate(plain, kind) ? plain : tidyDate(plain, kind);
      };
      const text = isComposing ? tidy(box.value) : changeText(box, tidy);
      const newDate = isWholeDate(text, kind) ? read(text) : null;
      if (newDate || !text) return take(newDate ?? '');
      // What had filled a part, and was reported so, is the beginning of another date.
      const instead = last.current?.text === text ? last.current.before : date;
      if (instead !== date) report(instead);
      setHalf({ text, isLeft: false, instead });
    },
    /** The box is left, or its form is about to be sent. */
    finish: () => {
      last.current = null;
      if (!typed) return;
      const newDate = read(typed.text);
      if (newDate) take(newDate);
      else setHalf({ text: typed.text, isLeft: true, instead: date });
    },
    forget: () => setHalf(null),
  };
}
