/*
 * Draws the Cancelled stage as one wide button beside the flow instead of as a lane with cards. It
 * shows the number of orders, or that the stage is hidden, and a click passes the stage's id to
 * `onOpen` in both cases.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';
import { CANCELLED, type PipeConfig, type PipeContext } from '#app/order-pipe/records/pipe.ts';
import { boxStyle } from './flow-backdrop.tsx';
import type { Box } from './layout-flow.ts';

type CancelledRailProps = {
  box: Box;
  draft: PipeConfig;
  ctx: PipeContext;
  /**
   * Extra classes from the parent, added after the button's own.
   */
  look: string;
  onOpen: (id: string) => void;
};

/** Where orders leave the flow, from any stage up to the last one that is sent. */
export function CancelledRail({ box, draft, ctx, look, onOpen }: CancelledRailProps) {
  // A stage without an entry in the counts shows 0.
  const count = ctx.counts[CANCELLED] ?? 0;
  // Read from the draft, so the rail follows an edit that isn't saved yet. Hiding changes the
  // badge and the sentence, but the accessible name still gives the count.
  const isHidden = draft.removedPhases.includes(CANCELLED);
  return (
    <button
      type="button"
      data-node={CANCELLED}
      style={boxStyle(box)}
      aria-label={`Cancelled, side exit, ${count} orders`}
      onClick={() => onOpen(CANCELLED)}
      className={classNames(
        'absolute flex items-center gap-3 rounded-lg border border-slate-300 bg-white px-4 text-left text-slate-700 text-sm hover:border-slate-400',
        look,
      )}
    >
      <strong className="font-semibold text-slate-900">Cancelled</strong>
      <span className="rounded-full bg-slate-200 px-2 py-0.5 font-medium text-slate-800 text-xs">
        {isHidden ? 'hidden' : count}
      </span>
      <span>
        {isHidden
          ? 'Hidden from the board. Orders can still be cancelled from Orders and Accounts.'
          : 'Side exit. An order can be cancelled from any stage up to Dispatched.'}
      </span>
    </button>
  );
}
