import { Check, Copy } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';
import { Button } from './button.tsx';
import { showMessage } from './message-box.ts';
import { useDoneMark } from './use-done-mark.ts';

type CopyButtonProps = Omit<ComponentProps<typeof Button>, 'onClick' | 'children'> & {
  /** What to copy; a function when it is made at the press. */
  text: string | (() => string);
  children?: ReactNode;
  /** Stands in place of the label for a moment after the copy. */
  doneText?: string;
  doneMs?: number;
  /** A refused copy says nothing, where the text stands beside the button and can be copied by hand. */
  silent?: boolean;
};

/** Puts a text on the clipboard and says so. */
export function CopyButton(props: CopyButtonProps) {
  const { text, children = 'Copy', doneText = 'Copied', doneMs = 1500, silent, ...rest } = props;
  const { isShown: isDone, show: showDone } = useDoneMark(doneMs);

  const copy = async () => {
    if (await copyText(typeof text === 'string' ? text : text())) showDone();
    else if (!silent) await showMessage('Could not copy. Allow this page to use the clipboard and try again.');
  };
  const Glyph = isDone ? Check : Copy;
  return (
    <Button {...rest} onClick={copy}>
      <Glyph size={14} aria-hidden />
      <span aria-live="polite">{isDone ? doneText : children}</span>
    </Button>
  );
}

/** Tells whether the browser let the text onto the clipboard. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
}
