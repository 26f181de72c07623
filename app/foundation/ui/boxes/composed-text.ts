import { type ChangeEvent, type CompositionEvent, useState } from 'react';
import { enterText, type TextBox } from './use-entry-check.ts';

/**
 * For a box that changes what is typed, or takes only some of it. An input method, as for Hindi, composes a word in the
 * box, and on Android every word is composed. A box that changes it meanwhile gets it twice. So it stands there as it is
 * composed, and `take` only reads it; once the word has ended, `take` comes again and may change the box.
 */
export function useComposedText<Box extends TextBox>(shown: string, take: (box: Box, isComposing: boolean) => void) {
  const [composed, setComposed] = useState<string | null>(null);
  const hear = (box: Box, isComposing: boolean) => {
    setComposed(isComposing ? box.value : null);
    take(box, isComposing);
  };
  return {
    value: composed ?? shown,
    onChange: ({ target, nativeEvent }: ChangeEvent<Box>) => hear(target, (nativeEvent as InputEvent).isComposing),
    onCompositionEnd: ({ currentTarget }: CompositionEvent<Box>) => hear(currentTarget, false),
  };
}

/**
 * Changes what has come into a box without being asked about: a composed word, or what is left by a deletion. The caret
 * stays where the person types; left to React, it would go to the end.
 */
export function changeText(box: TextBox, clean: (text: string) => string): string {
  const text = clean(box.value);
  if (text === box.value) return text;
  // Boxes for mail addresses have no caret to set.
  if (box.selectionStart === null) box.value = text;
  else enterText(box, { text, caret: clean(box.value.slice(0, box.selectionStart)).length });
  return text;
}
