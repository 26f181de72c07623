import type { ComponentProps } from 'react';
import { BoxNote } from './box-note.tsx';
import { changeText, useComposedText } from './composed-text.ts';
import { type TextBox, useEntryCheck } from './use-entry-check.ts';

type Cleaning = {
  value: string;
  onValue: (value: string) => void;
  /** What becomes of the text as it is typed or pasted, such as `onlyDigits`. It may also cut it to a length. */
  clean: (typed: string) => string;
};

type CleanedInputProps = Omit<ComponentProps<'input'>, keyof Cleaning | 'onChange' | 'ref'> & Cleaning;

/** A text box that takes only some characters, or changes them. A full one takes no more, wherever the caret stands. */
export function CleanedInput({ value, onValue, clean, ...rest }: CleanedInputProps) {
  const { entry, text } = useCleaning<HTMLInputElement>({ value, onValue, clean });
  return (
    <>
      <input autoComplete="off" {...rest} {...text} ref={entry.box} />
      {entry.refusal && <BoxNote box={entry.box}>{entry.refusal}</BoxNote>}
    </>
  );
}

/** The same for several lines. */
export function CleanedTextarea({
  value,
  onValue,
  clean,
  ...rest
}: Omit<ComponentProps<'textarea'>, keyof Cleaning | 'onChange' | 'ref'> & Cleaning) {
  const { entry, text } = useCleaning<HTMLTextAreaElement>({ value, onValue, clean });
  return <textarea autoComplete="off" {...rest} {...text} ref={entry.box} />;
}

function useCleaning<Box extends TextBox>({ value, onValue, clean }: Cleaning) {
  const entry = useEntryCheck<Box>((added, { text, start, end }) => {
    const beforeCaret = text.slice(0, start) + added;
    const next = beforeCaret + text.slice(end);
    if (isCut(next, clean)) return `No more than ${clean(next).length} characters fit here.`;
    return { text: clean(next), caret: clean(beforeCaret).length };
  });
  const text = useComposedText<Box>(value, (box, isComposing) => {
    // Nobody is asked about a composed text before it enters: a full box has its own again.
    const tidy = (typed: string) => (isCut(typed, clean) ? value : clean(typed));
    const cleaned = isComposing ? tidy(box.value) : changeText(box, tidy);
    // A letter that the box doesn't take changes nothing.
    if (cleaned !== value) onValue(cleaned);
  });
  return { entry, text };
}

/** Whether the end of a text finds no room. What a box never takes, as a blank after a phone number, needs none. */
function isCut(text: string, clean: (typed: string) => string): boolean {
  let end = text.length;
  while (end > 0 && clean(text.slice(end - 1, end)) === '') end--;
  return end > 0 && clean(text.slice(0, end)) === clean(text.slice(0, end - 1));
}

export function inCapitals(typed: string): string {
  return typed.toUpperCase();
}
