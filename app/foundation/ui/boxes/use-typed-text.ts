import { useState } from 'react';

type Typed = {
  text: string;
  /** Whether the screen shows something of it: "-" is no number yet, and some screens show 0 as empty. */
  isShown: boolean;
  /** What is wrong with the text, of which the screen gets nothing. */
  problem: string;
  /** What follows may mend it, so nothing is said of it while one types: "12,5" may become 12,500. */
  isHalf: boolean;
  /** The box has been left with a problem, and this was the value in the screen. */
  instead?: string;
};

/**
 * The text of a box whose value isn't text. From the first key until the box loses the focus it is what the person
 * typed, and with a problem also afterwards; otherwise it is `shown`, the written form of the value.
 */
export function useTypedText(shown: string) {
  const [typed, setTyped] = useState<Typed | null>(null);
  // The screen emptied the box, as after "Add" by Enter: the old text must not stay in it. Nor may a wrong one, once the
  // screen has got another value.
  const isReplaced = typed && ((shown === '' && typed.isShown) || (typed.instead ?? shown) !== shown);
  if (isReplaced) setTyped(null);
  const now = isReplaced ? null : typed;
  const isLeft = now?.instead !== undefined;
  return {
    text: now?.text ?? shown,
    isTyped: now !== null,
    problem: now?.problem ?? '',
    isMarked: Boolean(now?.problem && (isLeft || !now.isHalf)),
    set: (text: string, { isShown = true, problem = '', isHalf = false }: Partial<Typed> = {}) =>
      setTyped({ text, isShown: isShown && !problem, problem, isHalf }),
    /** The box has lost the focus. What is wrong stays, or whoever presses a button next wouldn't know of it. */
    leave: () => setTyped(now?.problem ? { ...now, instead: shown } : null),
    forget: () => setTyped(null),
  };
}
