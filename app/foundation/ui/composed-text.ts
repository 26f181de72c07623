import { type ChangeEvent, type CompositionEvent, useState } from 'react';

type TextBox = HTMLInputElement | HTMLTextAreaElement;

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

/** Changes what stands in a box. The caret stays where the person types; left to React, it would go to the end. */
export function changeText(box: TextBox, clean: (text: string) => string): string {
  const cleaned = clean(box.value);
  if (cleaned !== box.value) {
    const caret = box.selectionStart === null ? null : clean(box.value.slice(0, box.selectionStart)).length;
    box.value = cleaned;
    // Boxes for mail addresses have no caret to set.
    if (caret !== null) box.setSelectionRange(caret, caret);
  }
  return cleaned;
}
