import { useState } from 'react';

type Typed = {
  text: string;
  /** Whether the text makes a value: "-" is no number yet. */
  hasValue: boolean;
  /** What is wrong with the text, of which the screen got nothing. */
  problem: string;
  /** The box has been left with a problem, and this was the value in the screen. */
  instead?: string;
};

/**
 * The text of a box whose value isn't text. From the first key until the box loses the focus it is what the person
 * typed, and in a form with a problem also afterwards; otherwise it is `shown`, the written form of the value.
 */
export function useTypedText(shown: string) {
  const [typed, setTyped] = useState<Typed | null>(null);
  // The screen emptied the box, as after "Add" by Enter: the old text must not stay in it. Nor may a wrong one, once the
  // screen has got another value.
  const isReplaced = typed && ((shown === '' && typed.hasValue) || (typed.instead ?? shown) !== shown);
  if (isReplaced) setTyped(null);
  const now = isReplaced ? null : typed;
  return {
    text: now?.text ?? shown,
    problem: now?.problem ?? '',
    set: (text: string, hasValue: boolean, problem = '') => setTyped({ text, hasValue, problem }),
    /** The box has lost the focus. What is wrong may stay only where it keeps its form from being sent. */
    leave: ({ form }: HTMLInputElement) =>
      setTyped(now?.problem && form && !form.noValidate ? { ...now, instead: shown } : null),
  };
}
