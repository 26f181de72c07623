/*
 * Shows the two things that can be done with a selected move: a red dot on the arrow's end that
 * can be dragged, and a small panel beside it that removes or keeps the move. It holds no state;
 * presses and clicks go straight to the callbacks.
 */
import type { PointerEvent } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import type { Point } from './flow-arrows.ts';

type MoveControlsProps = {
  fromName: string;
  toName: string;
  /** Where the move ends on the picture. */
  end: Point;
  onPress: (event: PointerEvent) => void;
  onRemove: () => void;
  onKeep: () => void;
};

/** What can be done with the selected arrow: its end is dragged onto another card, or it is taken away. */
export function MoveControls({ fromName, toName, end, onPress, onRemove, onKeep }: MoveControlsProps) {
  // The dot is 22 wide, so taking off 11 each way centres it on the end: with an end at (300, 200)
  // the dot starts at (289, 189) and the panel at (316, 212).
  return (
    <>
      <button
        type="button"
        data-no-pan
        aria-label={`End of the move from ${fromName} to ${toName}. Drag it onto another card to point it there.`}
        onPointerDown={onPress}
        style={{ left: end.x - 11, top: end.y - 11 }}
        className="absolute size-[22px] cursor-grab! rounded-full border-2 border-white bg-brand shadow-md"
      />
      <div
        role="dialog"
        aria-label="Move"
        data-no-pan
        style={{ left: end.x + 16, top: end.y + 12 }}
        className="absolute flex w-64 flex-col gap-2 rounded-lg border border-slate-300 bg-white p-3 text-slate-700 text-sm shadow-lg"
      >
        <p className="break-words">
          <strong>{fromName}</strong> to <strong>{toName}</strong> is a Move button on the order card. To point it
          somewhere else, drag its red end dot onto another card.
        </p>
        <Button small tone="danger" autoFocus onClick={onRemove}>
          Remove this move
        </Button>
        <Button small onClick={onKeep}>
          Keep it
        </Button>
      </div>
    </>
  );
}
