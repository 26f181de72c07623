import {
  moveStageAcross,
  moveStepAcross,
  placeStage,
  placeStep,
  setMoveTarget,
} from '#app/order-pipe/flow/changes/change-pipe.ts';
import type { Box } from '#app/order-pipe/flow/diagram/layout-flow.ts';
import { buildLanes, findPhase, moveTargets, phaseName, stageOf } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig, PipeContext } from '#app/order-pipe/records/pipe.ts';

/** What can be dragged in the flow, with the text that follows the pointer. */
export type DragSource = { label: string } & (
  | { kind: 'step' | 'stage' | 'rule'; id: string }
  /** The end of a move; of a new one `to` is still empty. */
  | { kind: 'arrow'; from: string; to: string }
  | { kind: 'new' }
);

/** Where a drag points. */
export type DropHint = {
  /** What is marked: a lane, a card or Cancelled. */
  target: string;
  /** Why it can't be dropped there. */
  problem: string | null;
  /** Where it would stand. */
  line?: Box;
  place?: DropPlace;
};

export type DropPlace =
  /** A place among the steps of a lane, which are listed without the dragged one. */
  { lane: string; index: number; steps: string[] } | { after: string } | { to: string };

/** A change of the pipe, with what is said of it. */
export type Edit = { config: PipeConfig; message: string };

/** `brief` is the phone's way to tell it. Null when nothing changes. */
export function dropStep(
  config: PipeConfig,
  ctx: PipeContext,
  { id, label }: { id: string; label: string },
  { lane, index }: { lane: string; index: number },
  brief = false,
): Edit | null {
  const stage = stageOf(config, lane);
  if (stage !== stageOf(config, id)) {
    const moved = `${label} moved to ${phaseName(config, ctx, lane)}`;
    const counts = `It now counts as ${ctx.stageLabels[stage] ?? stage}.`;
    return {
      config: moveStepAcross(config, id, lane, index),
      message: brief ? `${moved}. ${counts}` : `${moved} with its settings. ${counts}`,
    };
  }
  if (!brief && isAt(config, id, lane, index)) return null;
  return { config: placeStep(config, id, lane, index), message: `${label} moved. Undo puts it back.` };
}

/** The list holds the steps of all stages, and may change where this one stays. */
function isAt(config: PipeConfig, id: string, laneKey: string, index: number): boolean {
  const lane = buildLanes(config, [stageOf(config, id)]).find(({ key }) => key === laneKey);
  return lane?.steps[index] === id;
}

export function dropStage(
  config: PipeConfig,
  ctx: PipeContext,
  { id, label }: { id: string; label: string },
  after: string,
  brief = false,
): Edit {
  const stage = stageOf(config, after);
  const isAcross = stage !== stageOf(config, id);
  const message = `${label} now comes after ${phaseName(config, ctx, after)}`;
  return {
    config: isAcross ? moveStageAcross(config, id, after) : placeStage(config, id, after),
    message: isAcross && !brief ? `${message} and counts as ${ctx.stageLabels[stage] ?? stage}.` : `${message}.`,
  };
}

export function dropRule(config: PipeConfig, ctx: PipeContext, ruleId: string, phaseId: string): Edit {
  const automations = config.automations.map((rule) => (rule.id === ruleId ? { ...rule, phaseId } : rule));
  return {
    config: { ...config, automations },
    message: `Automatic action moved to ${phaseName(config, ctx, phaseId)}.`,
  };
}

/** Points an existing move somewhere else. */
export function redirectMove(
  config: PipeConfig,
  ctx: PipeContext,
  { from, to }: { from: string; to: string },
  target: string,
): Edit {
  return {
    config: setMoveTarget(setMoveTarget(config, from, to, false), from, target, true),
    message: `The arrow from ${phaseName(config, ctx, from)} now points to ${phaseName(config, ctx, target)}.`,
  };
}

/** Adds a move, or says why there can be none. Null for a phase and itself. */
export function pickMoveTarget(
  config: PipeConfig,
  ctx: PipeContext,
  from: string,
  to: string,
): Edit | { message: string } | null {
  if (from === to) return null;
  const [fromName, toName] = [phaseName(config, ctx, from), phaseName(config, ctx, to)];
  const stage = stageOf(config, from);
  if (stage !== stageOf(config, to)) {
    const counts = `${fromName} counts as ${ctx.stageLabels[stage] ?? stage}.`;
    return { message: `Moves only go between steps that count as the same stage. ${counts}` };
  }
  if (moveTargets(config, from).includes(to)) return { message: `Orders in ${fromName} can already go to ${toName}.` };
  return { config: setMoveTarget(config, from, to, true), message: `Orders in ${fromName} can now go to ${toName}.` };
}

/** The text of a phase that is dragged. */
export function labelOf(config: PipeConfig, id: string): string {
  return findPhase(config, id)?.label ?? '';
}
