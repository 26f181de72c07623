/*
 * Draws the draft as a picture of lanes, cards and arrows that can be panned, zoomed and, while
 * editing, changed. The layout follows from the draft and the measured card heights, the view
 * moves the one layer that holds everything drawn in picture units, and the tool tells whether a
 * form, a selected move or a pending pick is open. Presses and drops become edits that leave
 * through onEdit, and they show only once they come back in as the draft. The legend, the zoom
 * buttons and the New step button lie outside the layer, so they keep their place and size.
 */
import { Plus } from 'lucide-react';
import { type PointerEvent, useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { AddRequest } from '#app/order-pipe/flow/add/add-phase.ts';
import { AddPhaseForm } from '#app/order-pipe/flow/add/add-phase-form.tsx';
import type { FlowCardState } from '#app/order-pipe/flow/card/flow-card.tsx';
import { setMoveTarget } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { DragGhost } from '#app/order-pipe/flow/drag/drag-ghost.tsx';
import type { FlowViewProps } from '#app/order-pipe/flow/view-props.ts';
import type { PipeMove } from '#app/order-pipe/records/board.ts';
import { phaseName, stageGroup, stageOf } from '#app/order-pipe/records/phases.ts';
import { CANCELLED } from '#app/order-pipe/records/pipe.ts';
import { AddButtons } from './add-buttons.tsx';
import { CancelledRail } from './cancelled-rail.tsx';
import { FlowLegend, PickBanner, ZoomControls } from './canvas-tools.tsx';
import { flowArrows, nextPhases, type OwnMove } from './flow-arrows.ts';
import { boxStyle, FlowArrows, FlowLanes, outlineOf } from './flow-backdrop.tsx';
import { FlowNode } from './flow-node.tsx';
import { formPlace } from './layout-flow.ts';
import { MoveControls } from './move-controls.tsx';
import { NO_TOOL, useDiagramEdits, useTool } from './use-diagram-edits.ts';
import { useFlowLayout } from './use-flow-layout.ts';
import { useFlowView } from './use-flow-view.ts';

type PipeFlowDiagramProps = FlowViewProps & {
  /** What the statuses of an order allow. */
  systemMoves: readonly PipeMove[];
  /** Draws every move, not only the usual ones. */
  showAll: boolean;
  /** Hidden behind another tab it measures nothing. */
  isShown: boolean;
};

/** The flow as a picture: a lane for each stage, its steps under it, and arrows for where orders can go. */
export function PipeFlowDiagram(props: PipeFlowDiagramProps) {
  const { draft, ctx, systemMoves, editing, issues, selected, showAll, onSelect, onEdit, notify } = props;
  const [tool, setTool] = useTool(editing);
  const { adding, move, picking } = tool;
  // Runs after a tap on the background, which is a press released without ever having moved more
  // than 3 pixels from its start.
  const view = useFlowView(() => {
    onSelect(null);
    setTool(NO_TOOL);
  });
  const { canvas, begin, keepInView } = view;
  // The canvas goes in because the card heights are read from it: the cards are drawn once with a
  // stand-by height of 92, measured, and laid out again.
  const { layout, cards, isMeasured } = useFlowLayout(canvas, props);
  const { nodes, rail } = layout;
  const { add, open, drag, actions } = useDiagramEdits({ ...props, layout, view, tool, setTool });
  const { start, justDragged, active, hint } = drag;

  // Once the cards are measured the picture is shown as large as can be read; later it stays where it is left.
  const hasBegun = useRef(false);
  // A layout effect, so the first view is set before the browser paints. Nothing is measured as
  // long as the tab is hidden from the start, so the one chance to begin isn't spent on a canvas
  // without a size.
  useLayoutEffect(() => {
    if (!isMeasured || hasBegun.current) return;
    hasBegun.current = true;
    // On a canvas of 1000 by 640, a picture of 1200 by 500 fits at about 0.81 and is shown whole;
    // one 1300 wide would need about 0.74, which is under 0.8, so its beginning is shown instead.
    begin(layout);
  }, [isMeasured, layout, begin]);

  // The rail has its own field in the layout and no entry in nodes, so selecting it doesn't move
  // the picture.
  const selectedBox = selected === null ? undefined : nodes.get(selected);
  const lastSelected = useRef<string | null>(null);
  useEffect(() => {
    // Each new layout brings new boxes and runs this effect again. Without the comparison, an edit
    // or a fresh measurement would pull the picture back after the person had panned away.
    if (selectedBox && lastSelected.current !== selected) keepInView(selectedBox);
    // Null is kept too, so a card that is closed and then selected again is brought back into
    // view.
    lastSelected.current = selected;
  }, [selected, selectedBox, keepInView]);

  const [hovered, setHovered] = useState<string | null>(null);
  // The mouse wins over the selection: with A selected and B hovered, the cards are dimmed or lit
  // by where orders can go from B, while A still looks selected.
  const focus = hovered ?? selected;
  const next = useMemo(() => nextPhases(draft, systemMoves, focus), [draft, systemMoves, focus]);
  const arrows = useMemo(
    () => flowArrows({ config: draft, layout, systemMoves, focus, showAll, selected: move }),
    [draft, layout, systemMoves, focus, showAll, move],
  );
  const stateOf = (id: string): FlowCardState => {
    // Only some drags carry an id; those of an arrow or a new step don't, and then no card is
    // shown as dragged.
    if (active && 'id' in active && active.id === id) return 'dragging';
    if (selected === id) return 'selected';
    if (focus === null || focus === id) return 'plain';
    return next.has(id) ? 'next' : 'dim';
  };
  const broken = useMemo(() => new Set(issues.map(({ stepId }) => stepId)), [issues]);
  const pickMove = useCallback(
    (picked: OwnMove) => {
      // Starting from NO_TOOL also closes an open form and ends a pending pick.
      onSelect(null);
      setTool({ ...NO_TOOL, move: picked });
    },
    [onSelect, setTool],
  );
  const ask = useCallback((request: AddRequest) => setTool({ ...NO_TOOL, adding: request }), [setTool]);
  const putDown = () => setTool(NO_TOOL);

  const nameOf = (id: string) => phaseName(draft, ctx, id);
  const outline = hint ? outlineOf(hint.problem) : '';
  // A lane and its first card share one id, so the target of a hint doesn't tell which is meant.
  // The kind of drag does: these three light up the lane, while an arrow or a rule lights up only
  // the card.
  const pointsAtLane = active !== null && ['step', 'new', 'stage'].includes(active.kind);
  // Undoing can take the selected move away.
  const moveArrow = arrows.find(({ editable, from, to }) => editable && from === move?.from && to === move.to);
  // An arrow without an end of its own falls back to the top left corner of its target card. With
  // no arrow at all the controls aren't drawn, but the tool still holds the move, so they return
  // if the arrow does.
  const moveEnd = moveArrow && (moveArrow.end ?? nodes.get(moveArrow.to));
  return (
    <div className="flex flex-col gap-2">
      {picking !== null && (
        <PickBanner name={nameOf(picking)} stage={nameOf(stageOf(draft, picking))} onStop={putDown} />
      )}
      <div className="overflow-hidden rounded-xl border border-slate-200 bg-white">
        <div
          ref={canvas}
          role="application"
          aria-label="Order flow. Drag the background to move around; hold Ctrl and scroll to zoom."
          className="flow-canvas relative cursor-grab touch-none select-none overflow-clip active:cursor-grabbing"
          {...view.handlers}
          // Not by the cards themselves: one that changes its place under the mouse never hears that the mouse has left.
          onPointerOver={({ pointerType, target }) => {
            // This event bubbles, so entering the background gives null and ends the hover. During
            // a drag the last hovered card stays in focus, and the dimming doesn't change with
            // each card passed.
            if (pointerType === 'mouse' && !active) setHovered(cardUnder(target));
          }}
          onPointerLeave={() => setHovered(null)}
          // The keyboard also reaches what lies outside the canvas.
          onFocus={({ target }) => {
            // A button pressed with the mouse doesn't usually match :focus-visible, so a click on
            // a card doesn't shift it away from under the pointer.
            const box = target.matches(':focus-visible') && nodes.get(cardUnder(target) ?? '');
            if (box) keepInView(box);
          }}
        >
          <div ref={view.layer} className="absolute top-0 left-0 origin-top-left" style={FIRST_TRANSFORM}>
            <FlowLanes lanes={layout.lanes} target={pointsAtLane && hint ? hint.target : null} outline={outline} />
            <FlowArrows layout={layout} arrows={arrows} onPick={editing ? pickMove : undefined} />
            {cards.map((info) => {
              const { id } = info;
              // The steps of a hidden stage are among the cards but get no place in the layout, so
              // they have no box and are left out.
              const box = nodes.get(id);
              return (
                box && (
                  <FlowNode
                    key={id}
                    info={info}
                    box={box}
                    state={stateOf(id)}
                    needsFix={editing && broken.has(id)}
                    editing={editing}
                    hasHandle={editing && !info.hidden && stageGroup(draft, stageOf(draft, id)).length > 1}
                    showsHandle={selected === id || hovered === id || picking === id}
                    isPicking={picking === id}
                    outline={hint?.target === id && !hint.line && outline}
                    actions={actions}
                  />
                )
              );
            })}
            {editing && <AddButtons draft={draft} ctx={ctx} layout={layout} onAdd={ask} />}
            {rail && (
              <CancelledRail
                box={rail}
                draft={draft}
                ctx={ctx}
                look={classNames(
                  selected === CANCELLED && 'ring-4 ring-brand/70',
                  focus !== null && focus !== CANCELLED && !next.has(CANCELLED) && 'opacity-40',
                  hint?.target === CANCELLED && outlineOf('whatever'),
                )}
                onOpen={open}
              />
            )}
            {hint?.line && hint.problem === null && (
              <div style={boxStyle(hint.line)} className="absolute rounded-full bg-brand" />
            )}
            {move && moveEnd && (
              <MoveControls
                key={`${move.from} ${move.to}`}
                fromName={nameOf(move.from)}
                toName={nameOf(move.to)}
                end={moveEnd}
                onPress={(event: PointerEvent) =>
                  start(event, { kind: 'arrow', ...move, label: `${nameOf(move.from)} to …` })
                }
                onRemove={() => {
                  // Both calls happen in one event, so React draws the closed controls and the
                  // changed draft together.
                  putDown();
                  const message = `Removed the move from ${nameOf(move.from)} to ${nameOf(move.to)}. Undo brings it back.`;
                  onEdit(setMoveTarget(draft, move.from, move.to, false), message);
                }}
                onKeep={putDown}
              />
            )}
            {adding && (
              <AddPhaseForm
                key={`${adding.afterId} ${adding.own}`}
                draft={draft}
                ctx={ctx}
                adding={adding}
                place={formPlace(layout, adding)}
                onShown={keepInView}
                onCancel={putDown}
                onAdd={add}
              />
            )}
          </div>
          {editing && (
            <Button
              small
              data-no-pan
              onPointerDown={(event) => start(event, { kind: 'new', label: 'New step' })}
              onClick={() => {
                // Letting go over the button after a drag can still raise a click; the tip is
                // meant for a plain click or a key press.
                if (!justDragged())
                  notify('Drag New step onto a stage where it should go, or press a + on the picture.');
              }}
              className="absolute top-3 left-3 cursor-grab! shadow-sm"
            >
              <Plus className="size-4" aria-hidden />
              New step
            </Button>
          )}
          <FlowLegend editing={editing} />
          <ZoomControls onZoomIn={view.zoomIn} onZoomOut={view.zoomOut} onFit={() => view.fit(layout)} />
        </div>
      </div>
      <DragGhost drag={drag} />
    </div>
  );
}

/**
 * React writes a style again only when its value changes. As this one is fixed, the transform that
 * useFlowView writes straight to the layer outlasts later renders. The numbers must match
 * FIRST_VIEW, from which the first pan or zoom is reckoned, or the picture would jump.
 */
const FIRST_TRANSFORM = { transform: 'translate(8px, 8px) scale(0.8)' };

/** The phase whose card, or what belongs to it, is meant. */
function cardUnder(target: EventTarget): string | null {
  // The event often comes from an icon or a text inside the card, so the search goes up to the
  // nearest marked element; on the background there is none.
  const node = target instanceof Element ? target.closest<HTMLElement>('[data-node]') : null;
  return node?.dataset.node ?? null;
}
