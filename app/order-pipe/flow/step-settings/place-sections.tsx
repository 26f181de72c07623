/*
 * Two sections set where a custom phase stands among the phases with the same parent. Both build
 * the lanes of that parent from the draft and look up the lane holding the phase, so they follow
 * every edit at once. The first switches the phase between having a lane of its own and being a
 * step inside another; the second moves it earlier or later, as a whole lane or within its lane.
 */
import { ArrowLeft, ArrowRight } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { placeStage, setOwnStage, shiftStep } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { SheetSection } from '#app/order-pipe/flow/sheet-section.tsx';
import { buildLanes, laneOf, phaseName } from '#app/order-pipe/records/phases.ts';
import type { CustomPhase, PipeConfig, PipeContext } from '#app/order-pipe/records/pipe.ts';

type PhaseSectionProps = {
  phase: CustomPhase;
  draft: PipeConfig;
  onChange: (config: PipeConfig) => void;
  ctx: PipeContext;
};

/** Whether it has a lane of its own. */
export function FlowPlaceSection({ phase: { id, parent, main }, draft, onChange, ctx }: PhaseSectionProps) {
  const lanes = buildLanes(draft, [parent]);
  const laneIndex = lanes.findIndex(({ key }) => key === laneOf(draft, id));
  // The lane the phase is in, or would join. An own stage at index 2 would become a step of the
  // lane at index 1, while a step that is already inside a lane names that lane. If none is found,
  // the second choice is disabled and its label falls back to the parent.
  const around = main ? lanes[laneIndex - 1] : lanes[laneIndex];
  const choices = [
    { own: true, label: 'Its own stage' },
    { own: false, label: `A step inside ${phaseName(draft, ctx, around?.key ?? parent)}` },
  ];
  return (
    <SheetSection title="Show on the flow as">
      <div>
        {choices.map(({ own, label }) => (
          <label key={label} className="flex min-h-8 items-center gap-2 phone:min-h-11 touch:min-h-11">
            <input
              type="radio"
              name={`${id}-place`}
              className="size-4 shrink-0 accent-brand"
              checked={own === (main === true)}
              disabled={!own && !around}
              onChange={() => onChange(setOwnStage(draft, id, own))}
            />
            {label}
          </label>
        ))}
      </div>
      <p className="text-slate-600 text-xs">
        {main
          ? 'Steps added under it are drawn inside it.'
          : 'As its own stage, the steps below it are drawn inside it.'}
      </p>
    </SheetSection>
  );
}

const ORDER_HINT = 'Or hold the card on the flow and drag it.';

/** Its place among its neighbours, for those who don't drag. */
export function OrderSection({ phase: { id, parent, main }, draft, onChange, ctx }: PhaseSectionProps) {
  const lanes = buildLanes(draft, [parent]);
  const laneIndex = lanes.findIndex(({ key }) => key === laneOf(draft, id));
  const lane = lanes[laneIndex];
  // An own stage moves as a lane. With lanes [built-in, A, B], B has index 2 and passes the key of
  // lanes[0] to move earlier, which puts it ahead of A. A has index 1, finds nothing at -1 and
  // can't move earlier, so the built-in lane stays first.
  if (main) {
    // The lane of the built-in stage always comes first.
    const before = lanes[laneIndex - 2];
    const after = lanes[laneIndex + 1];
    if (!before && !after) return null;
    return (
      <SheetSection
        title={`Place among the stages that count as ${ctx.stageLabels[parent] ?? parent}`}
        hint={ORDER_HINT}
      >
        <OrderButtons
          onEarlier={before && (() => onChange(placeStage(draft, id, before.key)))}
          onLater={after && (() => onChange(placeStage(draft, id, after.key)))}
        />
      </SheetSection>
    );
  }
  // A step that is alone in its lane has nothing to change places with.
  if (!lane || lane.steps.length < 2) return null;
  // Returns a handler, so the draft changes on the click and not while rendering.
  const shift = (delta: -1 | 1) => () => onChange(shiftStep(draft, id, delta));
  return (
    <SheetSection title={`Order inside ${phaseName(draft, ctx, lane.key)}`} hint={ORDER_HINT}>
      <OrderButtons
        onEarlier={lane.steps[0] === id ? undefined : shift(-1)}
        onLater={lane.steps.at(-1) === id ? undefined : shift(1)}
      />
    </SheetSection>
  );
}

/**
 * A missing handler is how callers say that the phase is already at that end; its button is then
 * disabled.
 */
function OrderButtons({ onEarlier, onLater }: { onEarlier?: () => void; onLater?: () => void }) {
  return (
    <div className="flex flex-wrap gap-2">
      <Button disabled={!onEarlier} onClick={onEarlier}>
        <ArrowLeft className="size-4" aria-hidden />
        Move earlier
      </Button>
      <Button disabled={!onLater} onClick={onLater}>
        Move later
        <ArrowRight className="size-4" aria-hidden />
      </Button>
    </div>
  );
}
