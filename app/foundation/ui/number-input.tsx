import type { ComponentProps, KeyboardEvent } from 'react';
import { useEntryCheck } from './use-entry-check.ts';
import { useTypedText } from './use-typed-text.ts';

type NumberInputProps = Omit<
  ComponentProps<'input'>,
  'value' | 'onChange' | 'type' | 'min' | 'max' | 'step' | 'ref'
> & {
  /** Null is an empty box. A screen that keeps the number as it was typed gives its text. */
  value: number | string | null | undefined;
  onChange: (value: number | null, text: string) => void;
  /** Takes no decimal point. */
  whole?: boolean;
  /** Takes a minus. */
  signed?: boolean;
  /** What the up and down keys add and take away. */
  step?: number;
};

/**
 * A box for a number. While it has the focus it keeps the text as typed ("0.", "1,20"), whatever the screen makes of
 * the number or loads meanwhile. What can't stand in a number doesn't enter, and of a pasted "₹1,250.00" only the
 * number does. Limits are for the screen to check and say.
 */
export function NumberInput({ value, onChange, whole, signed, step, ...rest }: NumberInputProps) {
  const typed = useTypedText(value === null || value === undefined ? '' : String(value));
  const takes = (text: string) => isStartOfNumber(text, { whole, signed });
  const plain = (text: string) => (whole ? plainAmount(text).replace(/\.0+$/, '') : plainAmount(text));
  const box = useEntryCheck((added, next) => plain(added) !== '' && takes(plain(next)));
  const takeStep = (event: KeyboardEvent) => {
    const direction = { ArrowUp: 1, ArrowDown: -1 }[event.key];
    if (!step || !direction || rest.readOnly || event.defaultPrevented) return;
    event.preventDefault();
    // Rounded, or 0.1 + 0.2 would stand in the box as it is computed.
    const next = Number(((readNumber(String(value ?? '')) ?? 0) + direction * step).toFixed(6));
    const allowed = signed ? next : Math.max(0, next);
    typed.set(String(allowed), true);
    onChange(allowed, String(allowed));
  };
  return (
    <input
      inputMode={whole ? 'numeric' : 'decimal'}
      autoComplete="off"
      // Left with only a point or a minus in it, the box must not count as filled in when its form is sent.
      pattern=".*\d.*"
      {...rest}
      {...typed.attributes(rest)}
      ref={box}
      onKeyDown={(event) => {
        rest.onKeyDown?.(event);
        takeStep(event);
      }}
      onChange={({ target }) => {
        const text = plain(target.value);
        if (!takes(text)) return;
        const number = readNumber(text);
        typed.set(text, number !== null);
        onChange(number, text);
      }}
    />
  );
}

/** An amount without what people and lists write around it: "₹1,250.00", "Rs. 500", "4,999/-". */
function plainAmount(text: string): string {
  return text.replace(/\s*(?:₹|\brs\b\.?|\binr\b|\/[-=])\s*/gi, '').trim();
}

function isStartOfNumber(text: string, { whole, signed }: { whole?: boolean; signed?: boolean }): boolean {
  if (text.startsWith('-') && !signed) return false;
  return (whole ? /^-?[\d,]*$/ : /^-?[\d,]*\.?\d*$/).test(text);
}

/** The number of a typed text; null while there is none yet, as in "-". */
export function readNumber(text: string): number | null {
  const plain = text.replaceAll(',', '');
  return /\d/.test(plain) ? Number(plain) : null;
}
