/*
 * Adds a cross after the caller's own `actions` in a `Notice`, and hands its other props through
 * unchanged.
 */
import { X } from 'lucide-react';
import type { ComponentProps } from 'react';
import { IconButton } from './icon-button.tsx';
import { Notice } from './notice.tsx';

type ClosableNoticeProps = ComponentProps<typeof Notice> & {
  /**
   * Nothing here hides the notice: the caller must stop rendering it when this is called.
   */
  onClose: () => void;
  closeLabel?: string;
};

/** A notice that stands until it is closed. */
export function ClosableNotice({ onClose, closeLabel = 'Close', actions, ...rest }: ClosableNoticeProps) {
  return (
    <Notice
      {...rest}
      actions={
        <>
          {actions}
          <IconButton label={closeLabel} onClick={onClose}>
            <X className="size-4" aria-hidden />
          </IconButton>
        </>
      }
    />
  );
}
