/*
 * Turns a point of the diagram into a hint about what dropping the dragged thing there would do.
 * findDropTarget picks a finder by the kind of source, and the finder looks up the lane, card or
 * rail under the point and asks the pipe's checks whether the drop is allowed. Null means that
 * there is nothing to do there, while a hint with a problem means that the drop is refused. Some
 * refusals still carry a place, so a caller has to look at the problem before using it. Nothing is
 * changed here.
 */
import { stageBlock } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { checkCanAdd, checkMoveIn } from '#app/order-pipe/flow/changes/checks.ts';
import type { DragSource, DropHint } from '#app/order-pipe/flow/drag/drop.ts';
import { moveTargets, phaseName, stageOf } from '#app/order-pipe/records/phases.ts';
import { CANCELLED, type PipeConfig, type PipeContext } from '#app/order-pipe/records/pipe.ts';
import type { Point } from './flow-arrows.ts';
import {
  type Box,
  bottomOf,
  cardAt,
  type FlowLaneBox,
  type FlowLayout,
  isOnRail,
  LANE_PADDING,
  laneAt,
  rightOf,
} from './layout-flow.ts';

type Scene = { config: PipeConfig; ctx: PipeContext; layout: FlowLayout };

/** What a drag would do at this point of the picture; null where there is nothing to drop it on. */
export function findDropTarget(scene: Scene, source: DragSource, point: Point): DropHint | null {
  switch (source.kind) {
    case 'step':
      return findStepPlace(scene, source.id, point);
    case 'new':
      return findStepPlace(scene, null, point);
    case 'stage':
      return findStagePlace(scene, source.id, point);
    case 'rule':
      return findRuleTarget(scene, source.id, point);
    case 'arrow':
      return findMoveTarget(scene, source, point);
  }
}

/** Without an id, for a new step. */
function findStepPlace({ config, ctx, layout }: Scene, id: string | null, { x, y }: Point): DropHint | null {
  // The rail has to be asked first, because a lane is found by x alone and would also match far
  // below its cards.
  if (isOnRail(layout, x, y)) return { target: CANCELLED, problem: "Steps can't go into Cancelled." };
  const lane = laneAt(layout, x);
  if (!lane || y < 60) return null;
  const { key: target, parent } = lane;
  if (lane.hidden) {
    return { target, problem: `Show ${ctx.stageLabels[target] ?? target} again before putting steps in it.` };
  }
  // A move within the same stage needs no check, so reordering a step is possible even while
  // orders are in it.
  const moveInProblem = id && stageOf(config, id) !== parent ? checkMoveIn(config, ctx, [id], parent) : null;
  const problem = id ? moveInProblem : checkCanAdd(config, parent);
  // Neither the stage's own card nor the dragged one takes part, so the index is a position among
  // the other steps. A step held over itself thus gets the index it already has.
  const steps = lane.members.filter((member) => member !== target && member !== id);
  const middles = steps.map((step) => layout.nodes.get(step)).map((card) => (card ? card.y + card.h / 2 : 0));
  // The first card whose middle lies below the pointer is the one to insert before; with none, the
  // step goes to the end. With middles at 300 and 420, y 350 gives index 1 and y 420 gives index
  // 2.
  const below = middles.findIndex((middle) => middle > y);
  const index = below < 0 ? steps.length : below;
  return {
    target,
    problem,
    line: stepLine(lane, layout.nodes.get(steps[index - 1] ?? target), layout.nodes.get(steps[index] ?? '')),
    place: { lane: target, index, steps },
  };
}

/** Between two cards, or under the last one. */
function stepLine({ x, w, y }: FlowLaneBox, above: Box | undefined, below: Box | undefined): Box {
  // At index 0 the caller passes the stage's own card as the one above, and the lane's top is used
  // when that has no box. A card ending at 388 and the next starting at 432 put the line, 4 high,
  // at 408, centred in the gap.
  const top = above ? bottomOf(above) : y;
  return { x: x + LANE_PADDING, w: w - 2 * LANE_PADDING, y: below ? (top + below.y) / 2 - 2 : top + 20, h: 4 };
}

function findStagePlace({ config, ctx, layout }: Scene, id: string, { x }: Point): DropHint | null {
  // Height plays no part for a stage, so it can be dropped far above or below the lanes.
  const lane = laneAt(layout, x);
  if (!lane || lane.key === id) return null;
  const { key: target, parent } = lane;
  if (lane.hidden) return { target, problem: `Show ${ctx.stageLabels[target] ?? target} again first.` };
  // The whole block of the stage is checked, not just its own card. In a gap of 76 between lanes,
  // 36 past the edge centres a line that is 4 wide.
  return {
    target,
    problem: parent === stageOf(config, id) ? null : checkMoveIn(config, ctx, stageBlock(config, id), parent),
    line: { x: rightOf(lane) + 36, y: lane.y, w: 4, h: lane.h },
    place: { after: target },
  };
}

function findRuleTarget({ config, ctx, layout }: Scene, ruleId: string, { x, y }: Point): DropHint | null {
  // A card wins over the rail. A rule that is gone from the pipe, or that already belongs to the
  // target, gives no hint at all.
  const target = cardAt(layout, x, y) ?? (isOnRail(layout, x, y) ? CANCELLED : null);
  const rule = config.automations.find(({ id }) => id === ruleId);
  if (!target || !rule || rule.phaseId === target) return null;
  if (config.removedPhases.includes(target)) {
    const stage = ctx.stageLabels[target] ?? target;
    return { target, problem: `Show ${stage} again before giving it automatic actions.` };
  }
  return { target, problem: null, place: { to: target } };
}

function findMoveTarget(
  { config, ctx, layout }: Scene,
  { from, to }: { from: string; to: string },
  { x, y }: Point,
): DropHint | null {
  const target = cardAt(layout, x, y);
  // Letting go on the card where the move starts, or where it already ends, counts as no change
  // and not as a refusal.
  if (!target || target === from || target === to) return null;
  const stage = stageOf(config, from);
  const isAcross = stageOf(config, target) !== stage;
  const isThere = moveTargets(config, from).includes(target);
  const [fromName, targetName] = [phaseName(config, ctx, from), phaseName(config, ctx, target)];
  // A different stage is reported before an existing move, so that message wins when both apply.
  return {
    target,
    problem: isAcross
      ? `Moves only go between steps that count as ${ctx.stageLabels[stage] ?? stage}.`
      : isThere
        ? `Orders in ${fromName} can already go to ${targetName}.`
        : null,
    place: { to: target },
  };
}
