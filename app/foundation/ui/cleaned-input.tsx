import type { ComponentProps } from 'react';
import { changeText, useComposedText } from './composed-text.ts';

type Cleaning = {
  value: string;
  onValue: (value: string) => void;
  /** What becomes of the text as it is typed or pasted, such as `onlyDigits`. */
  clean: (typed: string) => string;
};

type CleanedInputProps = Omit<ComponentProps<'input'>, keyof Cleaning | 'onChange'> & Cleaning;

/** A text box that takes only some characters, or changes them. */
export function CleanedInput({ value, onValue, clean, ...rest }: CleanedInputProps) {
  return <input autoComplete="off" {...rest} {...useCleaning<HTMLInputElement>({ value, onValue, clean })} />;
}

/** The same for several lines. */
export function CleanedTextarea({
  value,
  onValue,
  clean,
  ...rest
}: Omit<ComponentProps<'textarea'>, keyof Cleaning | 'onChange'> & Cleaning) {
  return <textarea autoComplete="off" {...rest} {...useCleaning<HTMLTextAreaElement>({ value, onValue, clean })} />;
}

function useCleaning<Box extends HTMLInputElement | HTMLTextAreaElement>({ value, onValue, clean }: Cleaning) {
  return useComposedText<Box>(value, (box, isComposing) => {
    const text = isComposing ? clean(box.value) : changeText(box, clean);
    // A letter that the box doesn't take changes nothing.
    if (text !== value) onValue(text);
  });
}

export function inCapitals(typed: string): string {
  return typed.toUpperCase();
}
