/*
 * Turns a point of the window into a hint of what a drop there would do, without changing
 * anything. It reads the drawn page: lanes are found by `data-lane` and cards by `data-flow-id`,
 * so these attributes must match the keys in `lanes` and the ids in the config. A stage is placed
 * after a whole lane, a step between the cards of one.
 */
import { stageBlock } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { checkMoveIn } from '#app/order-pipe/flow/changes/checks.ts';
import type { Box } from '#app/order-pipe/flow/diagram/layout-flow.ts';
import type { DragSource, DropHint } from '#app/order-pipe/flow/drag/drop.ts';
import { type PipeLane, stageOf } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig, PipeContext } from '#app/order-pipe/records/pipe.ts';

type Scene = { config: PipeConfig; ctx: PipeContext; lanes: readonly PipeLane[] };

/** What a drag would do at this point of the window; null outside every lane. */
export function findLaneDropTarget(
  { config, ctx, lanes }: Scene,
  source: DragSource,
  clientX: number,
  clientY: number,
): DropHint | null {
  if (source.kind !== 'step' && source.kind !== 'stage') return null;
  const section = document
    .elementsFromPoint(clientX, clientY)
    .map((element) => element.closest<HTMLElement>('[data-lane]'))
    .find((found) => found !== null);
  const lane = lanes.find(({ key }) => key === section?.dataset.lane);
  const { id, kind } = source;
  if (!section || !lane || lane.key === id) return null;
  const { key: target, parent } = lane;
  if (!lane.own && config.removedPhases.includes(target)) {
    return { target, problem: `Show ${ctx.stageLabels[target] ?? target} again first.` };
  }
  // Only a change of stage has to pass `checkMoveIn`; moving about within one is free of it.
  const isAcross = parent !== stageOf(config, id);
  const { left, bottom, width } = section.getBoundingClientRect();
  if (kind === 'stage') {
    const problem = isAcross ? checkMoveIn(config, ctx, stageBlock(config, id), parent) : null;
    return { target, problem, line: { x: left, y: bottom + 6, w: width, h: 4 }, place: { after: target } };
  }

  const boxOf = (phaseId: string) =>
    section.querySelector(`[data-flow-id="${CSS.escape(phaseId)}"]`)?.getBoundingClientRect();
  // Without the dragged step, `index` counts just the cards that stay. Steps that aren't drawn
  // have no box to measure and drop out too.
  const steps = lane.steps.filter((step) => step !== id && boxOf(step));
  const boxes = steps.map(boxOf);
  // Finds the first card whose middle lies below the pointer. With middles at 100, 160 and 220, a
  // pointer at 170 gives index 2; at 230 none is found, and the step goes to the end, index 3.
  const below = boxes.findIndex((box) => box && box.top + box.height / 2 > clientY);
  const index = below < 0 ? steps.length : below;
  const above = index === 0 ? boxOf(target) : boxes[index - 1];
  return {
    target,
    problem: isAcross ? checkMoveIn(config, ctx, [id], parent) : null,
    line: lineBetween(above, boxes[index], { x: left + 12, w: width - 24 }),
    place: { lane: target, index, steps },
  };
}

function lineBetween(above: DOMRect | undefined, below: DOMRect | undefined, span: Pick<Box, 'x' | 'w'>): Box {
  const end = above?.bottom ?? 0;
  // Centres the bar, 4 high, in the gap: between 200 and 212 it starts at 204. After the last card
  // it stands 6 below.
  return { ...span, y: below ? (end + below.top) / 2 - 2 : end + 6, h: 4 };
}
