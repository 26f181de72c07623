/*
 * Lists the flow from top to bottom, one section for each lane, with forms for adding and a drag
 * by holding a card. The draft belongs to the parent: adding, dropping and showing a stage again
 * each work out a new config and pass it to `onEdit`, while refusals go to `notify`. A drag runs
 * from the card's press to `start`, then through `findLaneDropTarget` for each move, and ends in
 * `drop`. Apart from the drag, the only state kept here is the request that says where an add form
 * is open.
 */
import { ArrowDown, Eye, Plus } from 'lucide-react';
import { type PointerEvent, useCallback, useMemo, useState } from 'react';
import { createPortal } from 'react-dom';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { type AddRequest, addPhase, type NewPhaseEntry } from '#app/order-pipe/flow/add/add-phase.ts';
import { AddPhaseForm } from '#app/order-pipe/flow/add/add-phase-form.tsx';
import { FlowCard } from '#app/order-pipe/flow/card/flow-card.tsx';
import { type FlowCardInfo, flowCardInfo } from '#app/order-pipe/flow/card/flow-card-info.ts';
import { setStageHidden } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { checkCanAdd } from '#app/order-pipe/flow/changes/checks.ts';
import { boxStyle, outlineOf } from '#app/order-pipe/flow/diagram/flow-backdrop.tsx';
import { DragGhost } from '#app/order-pipe/flow/drag/drag-ghost.tsx';
import { type DragSource, type DropHint, dropStage, dropStep, labelOf } from '#app/order-pipe/flow/drag/drop.ts';
import { useFlowDrag } from '#app/order-pipe/flow/drag/use-flow-drag.ts';
import type { FlowViewProps } from '#app/order-pipe/flow/view-props.ts';
import { buildLanes, laneTail, type PipeLane, phaseName } from '#app/order-pipe/records/phases.ts';
import { CANCELLED } from '#app/order-pipe/records/pipe.ts';
import { findLaneDropTarget } from './lane-drop-target.ts';

/** Near the top or the end of the window a drag scrolls the page. */
const EDGE_PX = 70;
/**
 * Scrolled for each pointer move near an edge, not over time, so a finger that rests there doesn't
 * scroll on.
 */
const EDGE_STEP = 14;

/** The flow on a narrow screen: its lanes under each other, without arrows. */
export function PipePhoneLanes(props: FlowViewProps) {
  const { draft, ctx, stages, people, editing, issues, selected, onSelect, onEdit, notify } = props;
  const [request, setAdding] = useState<AddRequest | null>(null);
  // A request counts only while editing, so no form is shown or answered when the pipe is just
  // being looked at.
  const adding = editing ? request : null;
  // Cancelled is no lane; it gets its own button below them. The same `lanes` are drawn and used
  // to find the drop target, so that what is marked is what is on the screen.
  const lanes = useMemo(
    () =>
      buildLanes(
        draft,
        stages.map(({ key }) => key).filter((key) => key !== CANCELLED),
      ),
    [draft, stages],
  );

  // The draft can have changed since the form was opened, so the check is made again here. When it
  // fails, the form stays open with what was typed, because the request is cleared only after it.
  const add = (entry: NewPhaseEntry) => {
    if (!adding) return;
    const problem = checkCanAdd(draft, adding.parent);
    if (problem) return notify(problem);
    const added = addPhase(draft, adding, entry);
    setAdding(null);
    onEdit(added.config, `${entry.name.trim()} added.`, added.id);
  };

  // A release outside the lanes has no hint and passes in silence. One over a lane that can't take
  // the card tells why.
  const drop = (source: DragSource, hint: DropHint | null) => {
    if (!hint) return;
    if (hint.problem !== null || !hint.place) return notify(hint.problem ?? '');
    // The kind of the source and the shape of the place go together: `findLaneDropTarget` gives
    // `lane` and `index` for a step and `after` for a stage. Testing both also narrows the types
    // for the calls below. The last argument asks for the shorter messages.
    if (source.kind === 'step' && 'lane' in hint.place) {
      const edit = dropStep(draft, ctx, source, hint.place, true);
      if (edit) onEdit(edit.config, edit.message);
    } else if (source.kind === 'stage' && 'after' in hint.place) {
      const edit = dropStage(draft, ctx, source, hint.place.after, true);
      onEdit(edit.config, edit.message);
    }
  };
  // These functions are new with every render. That is fine, since `useFlowDrag` keeps the latest
  // ones in a ref and its window listeners read them from there.
  const drag = useFlowDrag({
    resolve: (x, y, source) => findLaneDropTarget({ config: draft, ctx, lanes }, source, x, y),
    drop,
    autoScroll: scrollPage,
  });
  const { start, justDragged, active, hint } = drag;
  const open = useCallback(
    (id: string) => {
      // The browser can send a click after the release that ends a drag. Without this test,
      // dropping a card would also open it.
      if (!justDragged()) onSelect(id);
    },
    [justDragged, onSelect],
  );
  // A card that stands for a stage of its own is dragged as a stage, all others as steps. The
  // label is read at the press and stays the same for the whole drag.
  const press = useCallback(
    (event: PointerEvent, { id, own }: FlowCardInfo) =>
      start(event, { kind: own ? 'stage' : 'step', id, label: labelOf(draft, id) }),
    [start, draft],
  );

  const cancelled = stages.some(({ key }) => key === CANCELLED);
  // One element for two spots: inside a lane for a step, behind it for a stage. The `key` changes
  // with the place, so a form opened elsewhere starts afresh and doesn't keep text typed for
  // another one.
  const form = adding && (
    <AddPhaseForm
      key={`${adding.afterId} ${adding.own}`}
      draft={draft}
      ctx={ctx}
      adding={adding}
      onCancel={() => setAdding(null)}
      onAdd={add}
    />
  );
  // Being dragged wins over being selected. The `'id' in active` test is needed because arrows and
  // new phases are drag sources without an id. Cards whose id is in `ctx.stageLabels` get no press
  // handler, so they can be opened but not dragged.
  const card = (id: string) => (
    <FlowCard
      info={flowCardInfo(draft, ctx, id, people)}
      editing={editing}
      state={active && 'id' in active && active.id === id ? 'dragging' : selected === id ? 'selected' : 'plain'}
      needsFix={editing && issues.some(({ stepId }) => stepId === id)}
      onOpen={open}
      onPointerDown={editing && !(id in ctx.stageLabels) ? press : undefined}
      className="min-h-16 w-full"
    />
  );

  // The bar that marks the drop is measured in window coordinates, so it is fixed and put into the
  // body, where no transformed parent can shift it. It shows only when the drop is possible;
  // otherwise the outline of the lane and the text at the pointer have to tell.
  return (
    <div className="flex flex-col gap-2">
      <p className="text-slate-600">
        {editing
          ? 'Tap a card to change it. Hold a card to drag it.'
          : 'Tap a stage to see where its orders can go next.'}
      </p>
      {lanes.map((lane, index) => {
        const { key, own } = lane;
        // Only a lane that isn't `own` can be hidden. It keeps its place and its card, but its
        // steps and the button for adding one give way to "Show again".
        const isHidden = !own && draft.removedPhases.includes(key);
        const isMarked = hint?.target === key;
        return (
          <div key={key} className="flex flex-col gap-2">
            {index > 0 && <ArrowDown className="size-5 self-center text-slate-400" aria-hidden />}
            <section
              data-lane={key}
              aria-label={phaseName(draft, ctx, key)}
              className={classNames(
                'flex flex-col rounded-xl border p-2',
                isHidden && 'border-slate-400 border-dashed',
                !isHidden && (own ? 'border-brand/50 border-dashed bg-brand-pale' : 'border-slate-200 bg-slate-100'),
                isMarked && outlineOf(hint.problem),
              )}
            >
              {card(key)}
              {!isHidden &&
                lane.steps.map((id) => (
                  <div key={id}>
                    <div className="mx-auto h-3 w-0.5 bg-slate-400" />
                    {card(id)}
                  </div>
                ))}
              {editing && isHidden && (
                <Button
                  onClick={() =>
                    onEdit(setStageHidden(draft, key, false), `${ctx.stageLabels[key] ?? key} is back on the board.`)
                  }
                  className="mt-2"
                >
                  <Eye className="size-4" aria-hidden />
                  Show again
                </Button>
              )}
              {editing && !isHidden && (
                <div className="mt-2">
                  {adding?.laneKey === key && !adding.own ? (
                    form
                  ) : (
                    <AddButton {...props} lane={lane} onAdd={setAdding} />
                  )}
                </div>
              )}
            </section>
            {editing &&
              index < lanes.length - 1 &&
              (adding?.laneKey === key && adding.own ? (
                form
              ) : (
                <AddButton {...props} lane={lane} own onAdd={setAdding} />
              ))}
          </div>
        );
      })}
      {cancelled && (
        <button
          type="button"
          onClick={() => open(CANCELLED)}
          className={classNames(
            'mt-2 flex min-h-11 flex-col rounded-xl border border-slate-300 bg-white px-3 py-2 text-left text-slate-600 text-xs',
            selected === CANCELLED && 'ring-4 ring-brand/70',
          )}
        >
          <strong className="flex w-full justify-between font-semibold text-slate-900 text-sm">
            Cancelled <span>{ctx.counts[CANCELLED] ?? 0}</span>
          </strong>
          Side exit, from any stage up to Dispatched.
        </button>
      )}
      {hint?.line &&
        hint.problem === null &&
        createPortal(
          <div
            style={boxStyle(hint.line)}
            className="layer-review-lock pointer-events-none fixed rounded-full bg-brand"
          />,
          document.body,
        )}
      <DragGhost drag={drag} />
    </div>
  );
}

type AddButtonProps = Pick<FlowViewProps, 'draft' | 'ctx'> & {
  lane: PipeLane;
  /** Adds a stage behind the lane, not a step inside it. */
  own?: boolean;
  /**
   * Only opens the form. The draft changes later, when the form is sent and `add` runs.
   */
  onAdd: (request: AddRequest) => void;
};

/**
 * Works out beforehand whether adding is possible, and shows the reason as the title of a disabled
 * button. `afterId` is the tail of the lane, so the new phase comes behind what is already there,
 * while `laneKey` tells which lane shows the form.
 */
function AddButton({ draft, ctx, lane: { key, parent }, own = false, onAdd }: AddButtonProps) {
  const name = phaseName(draft, ctx, key);
  const isHidden = draft.removedPhases.includes(key);
  // A stage can't follow a hidden one, and this reason comes before that of `checkCanAdd`. Null
  // means that adding is allowed.
  const problem = own && isHidden ? `Show ${ctx.stageLabels[key] ?? key} again first.` : checkCanAdd(draft, parent);
  return (
    <Button
      disabled={problem !== null}
      title={problem ?? undefined}
      onClick={() => onAdd({ parent, afterId: laneTail(draft, key), own, laneKey: key })}
      className="w-full"
    >
      <Plus className="size-4 shrink-0" aria-hidden />
      {own ? `Add a stage after ${name}` : `Add a step inside ${name}`}
    </Button>
  );
}

/**
 * Called by the drag for each move, with the height of the pointer in the window. In a window 800
 * high, 60 scrolls up by 14, 740 scrolls down by 14, and 400 does nothing. The sideways position
 * plays no part, as the lanes only run downwards.
 */
function scrollPage(_: number, clientY: number): void {
  if (clientY < EDGE_PX) window.scrollBy(0, -EDGE_STEP);
  else if (clientY > window.innerHeight - EDGE_PX) window.scrollBy(0, EDGE_STEP);
}
