import { ArrowDown, ArrowUp } from 'lucide-react';
import type { ReactNode } from 'react';
import { IconButton } from './icon-button.tsx';

type MoveButtonsProps = {
  isFirst: boolean;
  isLast: boolean;
  onMove: (by: -1 | 1) => void;
  /** Names the row, where the buttons don't stand beside its name. */
  what?: string;
};

/** Move a row one place up or down. */
export function MoveButtons({ isFirst, isLast, onMove, what }: MoveButtonsProps) {
  const labelTo = (place: string) => ['Move', what, place].filter(Boolean).join(' ');
  return (
    <>
      <MoveButton label={labelTo('up')} isAtEnd={isFirst} onMove={() => onMove(-1)}>
        <ArrowUp className="size-4" aria-hidden />
      </MoveButton>
      <MoveButton label={labelTo('down')} isAtEnd={isLast} onMove={() => onMove(1)}>
        <ArrowDown className="size-4" aria-hidden />
      </MoveButton>
    </>
  );
}

type MoveButtonProps = { label: string; isAtEnd: boolean; onMove: () => void; children: ReactNode };

function MoveButton({ label, isAtEnd, onMove, children }: MoveButtonProps) {
  return (
    <IconButton
      label={label}
      // A disabled one would lose the focus with the press that brings its row to the end.
      aria-disabled={isAtEnd}
      className="aria-disabled:cursor-not-allowed aria-disabled:opacity-40"
      onClick={() => !isAtEnd && onMove()}
    >
      {children}
    </IconButton>
  );
}
