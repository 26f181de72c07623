import { Check, Copy } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';
import { Button } from './button.tsx';
import { showMessage } from './messages/message-box.ts';
import { useDoneMark } from './use-done-mark.ts';

type CopyButtonProps = Omit<ComponentProps<typeof Button>, 'onClick' | 'children'> & {
  /** What to copy; a function when it is made at the press. */
  text: string | (() => string);
  children?: ReactNode;
  /** Stands in place of the label for a moment after the copy. */
  doneText?: string;
  doneMs?: number;
  /**
   * Puts it there, and tells whether it could. `copyText` says nothing of a refusal: for a text that stands beside the
   * button and can be copied by hand.
   */
  copy?: (text: string) => Promise<boolean>;
};

/** Puts a text on the clipboard and says so. */
export function CopyButton(props: CopyButtonProps) {
  const { text, children = 'Copy', doneText = 'Copied', doneMs = 1500, copy = copyOrTell, ...rest } = props;
  const { isShown: isDone, show: showDone } = useDoneMark(doneMs);

  const press = async () => {
    if (await copy(typeof text === 'string' ? text : text())) showDone();
  };
  const Glyph = isDone ? Check : Copy;
  return (
    <Button boxes="unused" {...rest} onClick={press}>
      <Glyph size={14} aria-hidden />
      <span aria-live="polite">{isDone ? doneText : children}</span>
    </Button>
  );
}

async function copyOrTell(text: string): Promise<boolean> {
  const isCopied = await copyText(text);
  if (!isCopied) showMessage('Could not copy. Allow this page to use the clipboard and try again.');
  return isCopied;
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
