import { createPortal } from 'react-dom';
import type { FlowDrag } from './use-flow-drag.ts';

/** What is dragged, at the pointer, and why it can't be dropped there. */
export function DragGhost({ drag: { active, hint, ghost } }: { drag: FlowDrag }) {
  return (
    active &&
    createPortal(
      <div
        ref={ghost}
        className="layer-review-lock pointer-events-none fixed top-0 left-0 max-w-64 break-words rounded-lg bg-slate-900 px-3 py-2 text-sm text-white shadow-lg"
      >
        {active.label}
        {hint?.problem && <p className="text-amber-300 text-xs">{hint.problem}</p>}
      </div>,
      document.body,
    )
  );
}
