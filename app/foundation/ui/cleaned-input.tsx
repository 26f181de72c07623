import type { ComponentProps } from 'react';

type CleanedInputProps = Omit<ComponentProps<'input'>, 'value' | 'onChange'> & {
  value: string;
  onValue: (value: string) => void;
  /** What becomes of the text as it is typed or pasted, such as `onlyDigits`. */
  clean: (typed: string) => string;
};

/** A text box that takes only some characters, or changes them. The caret stays where the person types. */
export function CleanedInput({ value, onValue, clean, ...rest }: CleanedInputProps) {
  return (
    <input
      autoComplete="off"
      {...rest}
      value={value}
      onChange={({ target }) => {
        const cleaned = clean(target.value);
        if (cleaned !== target.value) {
          const caret = clean(target.value.slice(0, target.selectionStart ?? undefined)).length;
          // Left to React, the changed text would send the caret to its end.
          target.value = cleaned;
          target.setSelectionRange(caret, caret);
        }
        onValue(cleaned);
      }}
    />
  );
}

export function onlyDigits(typed: string): string {
  return typed.replace(/\D/g, '');
}
