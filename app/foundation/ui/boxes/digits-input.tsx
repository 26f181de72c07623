import type { ComponentProps } from 'react';
import { onlyDigits } from '#app/foundation/text/clean-text.ts';
import { CleanedInput } from './cleaned-input.tsx';

type DigitsInputProps = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'maxLength'> & {
  value: string;
  onChange: (digits: string) => void;
  maxDigits: number;
  /** What to do with typed or pasted text instead of only dropping what is no digit: `normalizePhone` for phones. */
  clean?: (typed: string) => string;
};

/** A box for a phone number, postal code or the like: only digits, and never more than fit. */
export function DigitsInput({ onChange, maxDigits, clean = onlyDigits, ...rest }: DigitsInputProps) {
  // Not `maxLength`: it would cut a pasted "+91 98200 12345" before it is cleaned.
  return (
    <CleanedInput
      inputMode="numeric"
      {...rest}
      onValue={onChange}
      clean={(typed) => clean(typed).slice(0, maxDigits)}
    />
  );
}
