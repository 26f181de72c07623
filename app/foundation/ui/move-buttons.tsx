import { ArrowDown, ArrowUp } from 'lucide-react';
import { IconButton } from './icon-button.tsx';

type MoveButtonsProps = { isFirst: boolean; isLast: boolean; onMove: (by: -1 | 1) => void };

/** Move a row one place up or down. */
export function MoveButtons({ isFirst, isLast, onMove }: MoveButtonsProps) {
  return (
    <>
      <MoveButton label="Move up" isAtEnd={isFirst} onMove={() => onMove(-1)}>
        <ArrowUp className="size-4" aria-hidden />
      </MoveButton>
      <MoveButton label="Move down" isAtEnd={isLast} onMove={() => onMove(1)}>
        <ArrowDown className="size-4" aria-hidden />
      </MoveButton>
    </>
  );
}

type MoveButtonProps = { label: string; isAtEnd: boolean; onMove: () => void; children: React.ReactNode };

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
