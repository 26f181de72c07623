/*
 * Turns clicks, keys and drags on the picture into edits of the pipe. A drag runs from start
 * through resolve, which finds a hint for the place under the pointer, to drop, which opens the
 * form, connects two cards or hands a new config to onEdit. What can't be done is mostly answered
 * through notify, and the draft stays as it is. What is pending between two gestures lives in the
 * one Tool state, which the caller owns and passes in.
 */
import { type Dispatch, type SetStateAction, useCallback, useMemo, useState } from 'react';
import { type AddRequest, addPhase, type NewPhaseEntry } from '#app/order-pipe/flow/add/add-phase.ts';
import { setStageHidden, shiftStep } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { checkCanAdd } from '#app/order-pipe/flow/changes/checks.ts';
import {
  type DragSource,
  type DropHint,
  dropRule,
  dropStage,
  dropStep,
  labelOf,
  pickMoveTarget,
  redirectMove,
} from '#app/order-pipe/flow/drag/drop.ts';
import { useFlowDrag } from '#app/order-pipe/flow/drag/use-flow-drag.ts';
import type { FlowViewProps } from '#app/order-pipe/flow/view-props.ts';
import { laneOf, phaseName, stageOf } from '#app/order-pipe/records/phases.ts';
import { findDropTarget } from './drop-target.ts';
import type { OwnMove } from './flow-arrows.ts';
import type { FlowNodeActions } from './flow-node.tsx';
import type { FlowLayout } from './layout-flow.ts';
import type { useFlowView } from './use-flow-view.ts';

/** What an administrator has at hand: the form for a new phase, a selected move, or a card whose next target is picked. */
export type Tool = { adding: AddRequest | null; move: OwnMove | null; picking: string | null };

/**
 * useTool compares with this very object, so it has to stay a single shared one: a fresh object
 * with three nulls wouldn't count as equal.
 */
export const NO_TOOL: Tool = { adding: null, move: null, picking: null };

/** It is put down when editing ends. */
export function useTool(editing: boolean) {
  const [tool, setTool] = useState(NO_TOOL);
  // React allows a component to set its own state while rendering and then renders it again at
  // once. The comparison ends that after one round; without it the render would repeat without
  // end.
  if (!editing && tool !== NO_TOOL) setTool(NO_TOOL);
  return [editing ? tool : NO_TOOL, setTool] as const;
}

type DiagramEditsProps = Pick<FlowViewProps, 'draft' | 'ctx' | 'onSelect' | 'onEdit' | 'notify'> & {
  layout: FlowLayout;
  view: Pick<ReturnType<typeof useFlowView>, 'toPicture' | 'autoScroll'>;
  tool: Tool;
  setTool: Dispatch<SetStateAction<Tool>>;
};

/** What presses, keys and drags on the picture do to the pipe. */
export function useDiagramEdits(props: DiagramEditsProps) {
  const { draft, ctx, onSelect, onEdit, notify, layout, view, tool, setTool } = props;
  const { adding, picking } = tool;

  const add = (entry: NewPhaseEntry) => {
    if (!adding) return;
    // Checked again on adding, against the draft of this moment. A refusal leaves the form open,
    // since the tool is only cleared further down.
    const problem = checkCanAdd(draft, adding.parent);
    if (problem) return notify(problem);
    const added = addPhase(draft, adding, entry);
    setTool(NO_TOOL);
    onEdit(added.config, `${entry.name.trim()} added. Set it up on the right.`, added.id);
  };

  const connect = useCallback(
    (from: string, to: string) => {
      // The pick is over whether or not the target is accepted.
      setTool((latest) => ({ ...latest, picking: null }));
      const result = pickMoveTarget(draft, ctx, from, to);
      // No result ends it silently, one with a config is an edit, and one with only a message is a
      // refusal.
      if (!result) return;
      if ('config' in result) onEdit(result.config, result.message);
      else notify(result.message);
    },
    [draft, ctx, onEdit, notify, setTool],
  );

  const drop = (source: DragSource, hint: DropHint | null) => {
    if (!hint) {
      if (source.kind === 'step' || source.kind === 'new') notify('Drop it inside a stage.');
      return;
    }
    const { problem, place } = hint;
    if (problem !== null || !place) return notify(problem ?? '');
    if (source.kind === 'new' && 'lane' in place) {
      const { lane: laneKey, index, steps } = place;
      // The index is the place among the steps of the lane. With steps a and b, index 1 puts the
      // new one after a; index 0 has no step before it, so it follows the stage itself. Nothing is
      // added yet, as this only opens the form.
      const request = { parent: stageOf(draft, laneKey), afterId: steps[index - 1] ?? laneKey, own: false, laneKey };
      return setTool({ ...NO_TOOL, adding: request });
    }
    if (source.kind === 'arrow' && 'to' in place) {
      // A drag from a card's handle has no old target and makes a new move. One with an old target
      // goes on to redirectMove below, and the selection is set to the new target so that the
      // controls follow the arrow.
      if (!source.to) return connect(source.from, place.to);
      setTool({ ...NO_TOOL, move: { from: source.from, to: place.to } });
    }
    const edit = dropped(source, place);
    if (edit) onEdit(edit.config, edit.message);
  };

  // Pairs each kind of drag with the kind of place it can use; a pair that doesn't match gives
  // null and changes nothing.
  const dropped = (source: DragSource, place: NonNullable<DropHint['place']>) => {
    if (source.kind === 'step' && 'lane' in place) return dropStep(draft, ctx, source, place);
    if (source.kind === 'stage' && 'after' in place) return dropStage(draft, ctx, source, place.after);
    if (source.kind === 'rule' && 'to' in place) return dropRule(draft, ctx, source.id, place.to);
    if (source.kind === 'arrow' && 'to' in place) return redirectMove(draft, ctx, source, place.to);
    return null;
  };

  const drag = useFlowDrag({
    // The layout is in picture units, so the point of the window is converted with the current
    // view: at scale 0.8 and offset 8, a point 168 from the canvas's left edge is 200 in the
    // picture.
    resolve: (clientX, clientY, source) =>
      findDropTarget({ config: draft, ctx, layout }, source, view.toPicture(clientX, clientY)),
    drop,
    autoScroll: view.autoScroll,
  });
  const { start, justDragged } = drag;

  const open = useCallback(
    (id: string) => {
      // The click that follows a drag must not open the card. While a target is being picked, a
      // click chooses it instead of selecting it.
      if (justDragged()) return;
      if (picking !== null) return connect(picking, id);
      setTool((latest) => (latest.adding ? { ...latest, adding: null } : latest));
      onSelect(id);
    },
    [justDragged, picking, connect, onSelect, setTool],
  );

  const actions = useMemo(
    (): FlowNodeActions => ({
      onOpen: open,
      onCardPress: (event, { id, own }) =>
        start(event, { kind: own ? 'stage' : 'step', id, label: labelOf(draft, id) }),
      onChipPress: (event, id, label) => start(event, { kind: 'rule', id, label }),
      onHandlePress: (event, { id, name }) => start(event, { kind: 'arrow', from: id, to: '', label: `${name} to …` }),
      onHandleClick: (id) => {
        if (justDragged()) return;
        // Pressing the handle of the card that is already picking ends the pick; the handle of
        // another card takes it over.
        setTool((latest) => ({ ...latest, move: null, picking: latest.picking === id ? null : id }));
      },
      onCardKey: (event, { id }) => {
        // Without Alt, or with another key, this is undefined and the key keeps its usual effect.
        const delta = event.altKey ? ({ ArrowUp: -1, ArrowDown: 1 } as const)[event.key] : undefined;
        if (!delta) return;
        event.preventDefault();
        const label = labelOf(draft, id);
        const next = shiftStep(draft, id, delta);
        // Getting the same draft object back means that the step had no room to move, so there is
        // nothing to undo and only a notice.
        if (next !== draft) return onEdit(next, `${label} moved ${delta < 0 ? 'earlier' : 'later'}.`);
        const lane = phaseName(draft, ctx, laneOf(draft, id));
        notify(`${label} is already the ${delta < 0 ? 'first' : 'last'} step in ${lane}.`);
      },
      onShowAgain: (id) =>
        onEdit(setStageHidden(draft, id, false), `${ctx.stageLabels[id] ?? id} is back on the board.`),
    }),
    [open, start, draft, ctx, justDragged, onEdit, notify, setTool],
  );

  return { add, open, drag, actions };
}
