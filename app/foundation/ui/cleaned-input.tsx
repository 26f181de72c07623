import type { ComponentProps } from 'react';

type CleanedInputProps = Omit<ComponentProps<'input'>, keyof Cleaning | 'onChange'> & Cleaning;

type Cleaning = {
  value: string;
  onValue: (value: string) => void;
  /** What becomes of the text as it is typed or pasted, such as `onlyDigits`. */
  clean: (typed: string) => string;
};

/** A text box that takes only some characters, or changes them. The caret stays where the person types. */
export function CleanedInput({ value, onValue, clean, ...rest }: CleanedInputProps) {
  return (
    <input autoComplete="off" {...rest} value={value} onChange={({ target }) => onValue(cleanBox(target, clean))} />
  );
}

/** The same for several lines. */
export function CleanedTextarea({
  value,
  onValue,
  clean,
  ...rest
}: Omit<ComponentProps<'textarea'>, keyof Cleaning | 'onChange'> & Cleaning) {
  return (
    <textarea autoComplete="off" {...rest} value={value} onChange={({ target }) => onValue(cleanBox(target, clean))} />
  );
}

function cleanBox(box: HTMLInputElement | HTMLTextAreaElement, clean: Cleaning['clean']): string {
  const cleaned = clean(box.value);
  if (cleaned !== box.value) {
    const caret = clean(box.value.slice(0, box.selectionStart ?? undefined)).length;
    // Left to React, the changed text would send the caret to its end.
    box.value = cleaned;
    box.setSelectionRange(caret, caret);
  }
  return cleaned;
}

export function onlyDigits(typed: string): string {
  return typed.replace(/\D/g, '');
}

export function inCapitals(typed: string): string {
  return typed.toUpperCase();
}
