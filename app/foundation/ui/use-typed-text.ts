import { type FocusEventHandler, useState } from 'react';

/**
 * The text of a box whose value isn't text. From the first key until the box loses the focus it is what the person
 * typed; otherwise it is `shown`, the written form of the value.
 */
export function useTypedText(shown: string) {
  const [typed, setTyped] = useState<{ text: string; hasValue: boolean } | null>(null);
  // The screen emptied the box, as after "Add" by Enter: the old text must not stay in it.
  const isEmptied = shown === '' && typed?.hasValue;
  if (isEmptied) setTyped(null);
  return {
    /** `hasValue` tells whether the text makes a value: "-" is no number yet. */
    set: (text: string, hasValue: boolean) => setTyped({ text, hasValue }),
    attributes: ({ onBlur }: { onBlur?: FocusEventHandler<HTMLInputElement> }) => ({
      value: isEmptied ? '' : (typed?.text ?? shown),
      onBlur: ((event) => {
        setTyped(null);
        onBlur?.(event);
      }) satisfies FocusEventHandler<HTMLInputElement>,
    }),
  };
}
