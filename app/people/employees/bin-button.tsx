/*
 * Draws an icon button with a bin, which gives way to a spinner while `busy` is set. The same flag
 * disables the button, so callers can't pass `disabled` themselves.
 */
import { LoaderCircle, Trash2 } from 'lucide-react';
import type { ComponentProps } from 'react';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';

type BinButtonProps = Omit<ComponentProps<typeof IconButton>, 'children' | 'disabled'> & {
  /** What it stands for is being deleted. */
  busy: boolean;
};

export function BinButton({ busy, ...rest }: BinButtonProps) {
  const Glyph = busy ? LoaderCircle : Trash2;
  return (
    <IconButton {...rest} disabled={busy}>
      <Glyph className={busy ? 'size-4 animate-spin' : 'size-4'} aria-hidden />
    </IconButton>
  );
}
