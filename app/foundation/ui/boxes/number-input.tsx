import { type ComponentProps, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { plainDigits } from '#app/foundation/text/clean-text.ts';
import { BoxNote } from './box-note.tsx';
import { changeText, useComposedText } from './composed-text.ts';
import { useEntryCheck } from './use-entry-check.ts';
import { useTypedText } from './use-typed-text.ts';

type NumberInputProps = Omit<
  ComponentProps<'input'>,
  'value' | 'onChange' | 'type' | 'min' | 'max' | 'step' | 'ref'
> & {
  /** Null is an empty box. A screen that keeps the number as it was typed gives its text. */
  value: number | string | null | undefined;
  onChange: (value: number | null, text: string) => void;
  /** Takes no part of one. */
  whole?: boolean;
  /** Takes numbers below 0. */
  signed?: boolean;
  /** The highest that it takes. */
  most?: number;
  /** What the up and down keys add and take away. */
  step?: number;
  /** Where those keys stop. What is typed may lie beyond. */
  keyLimits?: readonly [least: number, most: number];
};

/**
 * A box for a number. While it has the focus it keeps the text as typed ("0.", "1,20"), whatever the screen makes of
 * the number or loads meanwhile. What can't stand in a number doesn't enter, and of "₹1,250.00" or "Rs. 500" only the
 * number does. One that the box doesn't take, as "-5" where nothing is below 0, is refused in words: the screen has the
 * number before again, and neither a form nor a `Button` beside the box goes on with that. Other limits are for the screen
 * to check and say.
 */
export function NumberInput({
  value,
  onChange,
  whole = false,
  signed = false,
  most,
  step,
  keyLimits,
  ...rest
}: NumberInputProps) {
  const shown = value === null || value === undefined ? '' : String(value);
  const typed = useTypedText(shown);
  /** The screen's number before one began to type this one. */
  const before = useRef(shown);
  /** The last keys, while they were refused: they may begin with "Rs." */
  const refused = useRef('');
  const { box, refusal } = useEntryCheck<HTMLInputElement>((added, { text, start, end }) => {
    const written = refused.current + added;
    const isTypedOver = start === 0 && end === text.length;
    if (isTypedOver && !typed.problem) before.current = shown;
    const beforeCaret = text.slice(0, start) + added;
    const next = plainNumber(beforeCaret + text.slice(end));
    const isTaken = plainNumber(written) !== '' && isStartOfNumber(next);
    refused.current = isTaken ? '' : written;
    return isTaken ? { text: next, caret: plainNumber(beforeCaret).length } : 'Only a number fits here.';
  }, typed.forget);

  const take = (input: HTMLInputElement, isComposing: boolean) => {
    if (!isStartOfNumber(plainNumber(input.value))) return;
    const text = isComposing ? plainNumber(input.value) : changeText(input, plainNumber);
    const number = readNumber(text);
    const wrong = findProblem(text, { whole, signed, most });
    if (!typed.isTyped) before.current = shown;
    // A 0 stands at the beginning of 0.05, and some screens show it as empty.
    typed.set(text, { isShown: Boolean(number), ...wrong });
    if (!wrong) onChange(number, whole ? text.replace(/\..*/, '') : text);
    else if (shown !== before.current) onChange(readNumber(before.current), before.current);
  };
  const takeStep = (event: KeyboardEvent) => {
    const direction = { ArrowUp: 1, ArrowDown: -1 }[event.key];
    if (!step || !direction || rest.readOnly || event.defaultPrevented) return;
    event.preventDefault();
    // Rounded, or 0.1 + 0.2 would stand in the box as it is computed.
    const next = Number(((readNumber(String(value ?? '')) ?? 0) + direction * step).toFixed(6));
    const [least, highest] = keyLimits ?? [signed ? Number.NEGATIVE_INFINITY : 0, most ?? Number.POSITIVE_INFINITY];
    const allowed = Math.min(highest, Math.max(least, next));
    typed.set(String(allowed));
    onChange(allowed, String(allowed));
  };

  const [hasFocus, setHasFocus] = useState(false);
  useEffect(() => box.current?.setCustomValidity(typed.problem));
  const note = refusal || (typed.isMarked && typed.problem);
  return (
    <>
      <input
        inputMode={whole ? 'numeric' : 'decimal'}
        autoComplete="off"
        {...rest}
        {...useComposedText(typed.text, take)}
        ref={box}
        aria-invalid={typed.isMarked || rest['aria-invalid']}
        onKeyDown={(event) => {
          rest.onKeyDown?.(event);
          takeStep(event);
        }}
        onFocus={(event) => {
          setHasFocus(true);
          rest.onFocus?.(event);
        }}
        onBlur={(event) => {
          refused.current = '';
          setHasFocus(false);
          typed.leave();
          rest.onBlur?.(event);
        }}
      />
      {hasFocus && note && <BoxNote box={box}>{note}</BoxNote>}
    </>
  );
}

/** A typed number without what people and lists write around it: "₹1,250.00", "Rs. 500", "4,999/-". */
function plainNumber(text: string): string {
  return plainDigits(text)
    .replace(/\s*(?:₹|\brs\b\.?|\binr\b|रु\.?|\/[-=])\s*/gi, ' ')
    .trim()
    .replace(/^- /, '-');
}

function isStartOfNumber(text: string): boolean {
  return /^-?[\d,]*\.?\d*$/.test(text);
}

/** Why a box doesn't take a number. One that what follows may mend is `isHalf`. */
function findProblem(text: string, { whole, signed, most }: { whole: boolean; signed: boolean; most?: number }) {
  if (text.startsWith('-') && !signed) return { problem: "This can't be below 0." };
  if (text && readNumber(text) === null) return { problem: 'Only a number fits here.', isHalf: true };
  if (hasOddComma(text)) {
    const [start, ...groups] = text.split(',');
    const isPart = groups.length === 1 && !whole;
    return {
      problem: isPart
        ? `Write a part of one with a point: ${start || 0}.${groups}.`
        : 'Write the number without commas.',
      isHalf: true,
    };
  }
  if (/\.\d*[1-9]/.test(text) && whole) return { problem: 'Only a whole number fits here.' };
  if (most !== undefined && Number(readNumber(text)) > most) return { problem: `No more than ${most} fits here.` };
  return null;
}

/** Whether a comma can't group thousands, as it does in 1,250 and 1,25,000. After the last digit it means nothing. */
function hasOddComma(text: string): boolean {
  const number = text.replace(/,$/, '');
  return number.includes(',') && !/^-?[1-9]\d{0,2}(,\d{2,3})*,\d{3}(\.\d*)?$/.test(number);
}

/** The number of a typed text; null while there is none yet, as in "-". */
export function readNumber(text: string): number | null {
  const plain = text.replaceAll(',', '');
  return /\d/.test(plain) ? Number(plain) : null;
}
