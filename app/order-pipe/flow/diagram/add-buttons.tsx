/*
 * Places the plus buttons on the flow diagram and turns a click into a request to add a step or a
 * stage. It walks the lanes in order, taking positions from the layout and permission from the
 * same check that guards adding elsewhere. A refusal isn't hidden: the button stays in place,
 * disabled, with the reason as its title and accessible name. The draft itself isn't touched here;
 * `onAdd` gets the place and the kind of phase.
 */
import { Plus } from 'lucide-react';
import { memo } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { AddRequest } from '#app/order-pipe/flow/add/add-phase.ts';
import { checkCanAdd } from '#app/order-pipe/flow/changes/checks.ts';
import { laneTail, phaseName } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig, PipeContext } from '#app/order-pipe/records/pipe.ts';
import { boxStyle } from './flow-backdrop.tsx';
import { type Box, bottomOf, CARD_GAP, type FlowLayout, LINE_Y, rightOf } from './layout-flow.ts';

type AddButtonsProps = {
  draft: PipeConfig;
  ctx: PipeContext;
  layout: FlowLayout;
  /**
   * Should keep its identity between renders, since `memo` compares props by reference and a new
   * function draws all the buttons again.
   */
  onAdd: (request: AddRequest) => void;
};

/** The buttons that add a step under a card or at the end of a lane, and a stage between two lanes. */
export const AddButtons = memo(function AddButtons({ draft, ctx, layout: { lanes, nodes }, onAdd }: AddButtonsProps) {
  return lanes.map((lane, index) => {
    const { key: laneKey, parent, members, hidden, addSlot } = lane;
    const name = phaseName(draft, ctx, laneKey);
    // Undefined for the last lane, which therefore gets no stage button after it.
    const next = lanes[index + 1];
    const full = checkCanAdd(draft, parent);
    // Beside a hidden lane the stage button gives the hidden state as the reason, ahead of any
    // limit that is reached.
    const stageProblem = hidden ? `Show ${ctx.stageLabels[laneKey] ?? laneKey} again first.` : full;
    const tail = laneTail(draft, laneKey);
    return (
      <div key={laneKey} className="contents">
        {!hidden &&
          members.slice(0, -1).map((id) => {
            // Half the button's size is taken off to centre it: a card at x 100 with width 200
            // gives 184, so the button runs from 184 to 216 around the middle at 200.
            const card = nodes.get(id);
            return (
              card && (
                <AddButton
                  key={id}
                  box={{ x: card.x + card.w / 2 - 16, y: bottomOf(card) + CARD_GAP / 2 - 16, w: 32, h: 32 }}
                  name={`Add a step inside ${name}, after ${phaseName(draft, ctx, id)}`}
                  problem={full}
                  onClick={() => onAdd({ parent, afterId: id, own: false, laneKey })}
                />
              )
            );
          })}
        {addSlot && (
          <AddButton
            box={addSlot}
            name={`Add a step inside ${name}`}
            text="Add a step"
            problem={full}
            onClick={() => onAdd({ parent, afterId: tail, own: false, laneKey })}
          />
        )}
        {next && (
          <AddButton
            box={{ x: (rightOf(lane) + next.x) / 2 - 22, y: LINE_Y - 22, w: 44, h: 44 }}
            name={`Add a stage between ${name} and ${phaseName(draft, ctx, next.key)}`}
            problem={stageProblem}
            onClick={() => onAdd({ parent, afterId: tail, own: true, laneKey })}
          />
        )}
      </div>
    );
  });
});

type AddButtonProps = { box: Box; name: string; text?: string; problem: string | null; onClick: () => void };

/**
 * `problem` must be null, not an empty string, for the button to work. `text` also chooses the
 * shape: dashed and labelled with it, round without.
 */
function AddButton({ box, name, text, problem, onClick }: AddButtonProps) {
  return (
    <button
      type="button"
      style={boxStyle(box)}
      disabled={problem !== null}
      aria-label={problem ?? name}
      title={problem ?? undefined}
      onClick={onClick}
      className={classNames(
        'absolute flex items-center justify-center gap-1.5 border border-slate-300 bg-white font-medium text-slate-700 text-sm hover:border-brand hover:text-brand-dark disabled:cursor-not-allowed disabled:opacity-40',
        text ? 'rounded-lg border-dashed' : 'rounded-full shadow-sm',
      )}
    >
      <Plus className="size-4" aria-hidden />
      {text}
    </button>
  );
}
