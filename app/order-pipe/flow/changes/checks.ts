/*
 * Decides whether a single edit of the pipe is allowed: naming a step, adding one, moving phases
 * between stages, hiding a stage or taking a saved phase away. Each check stops at its first
 * refusal and returns that sentence, so the order of the tests decides what the person reads; null
 * lets the edit go ahead. Limits are judged from the draft config, while the context brings the
 * stage labels, the saved step ids and the order counts. Moving phases in builds on the rules for
 * adding and for removal.
 */
import { phaseName, stageGroup } from '#app/order-pipe/records/phases.ts';
import {
  FINAL_STAGES,
  HIDEABLE_STAGES,
  hasControlCharacters,
  LONGEST_NAME,
  MOST_PHASES,
  MOST_PHASES_IN_STAGE,
  type PipeConfig,
  type PipeContext,
  STEPLESS_STAGES,
} from '#app/order-pipe/records/pipe.ts';

/** What forbids a change of the pipe, in a sentence for the person; null when nothing does. */
type Refusal = string | null;

/** `ownId` is the phase that has the name, none for a new one. */
export function checkStepName(config: PipeConfig, ctx: PipeContext, label: string, ownId?: string): Refusal {
  // Length and likeness are judged on the trimmed name, so 40 letters with a space on both sides
  // still fit a limit of 40.
  const name = label.trim();
  if (!name) return 'Give the step a name.';
  if (name.length > LONGEST_NAME) return `Keep the name to ${LONGEST_NAME} characters or fewer.`;
  if (hasControlCharacters(label)) return "The name can't contain line breaks.";
  // Without `ownId` no phase is left out, so a new step is compared with all of them.
  const others = config.customPhases.filter(({ id }) => id !== ownId).map((phase) => phase.label.trim());
  const isTaken = [...Object.values(ctx.stageLabels), ...others].some(
    (other) => other.toLowerCase() === name.toLowerCase(),
  );
  return isTaken ? `"${name}" is already used. Pick a different name.` : null;
}

export function checkCanAdd(config: PipeConfig, stage: string): Refusal {
  if (STEPLESS_STAGES.includes(stage)) return "Steps can't be added after Cancelled.";
  if (config.removedPhases.includes(stage)) return 'Show this stage again before adding steps to it.';
  if (config.customPhases.length >= MOST_PHASES) return `A pipe can have at most ${MOST_PHASES} of your own steps.`;
  if (ownPhases(config, stage) >= MOST_PHASES_IN_STAGE) {
    return `A stage can hold at most ${MOST_PHASES_IN_STAGE} of your own steps.`;
  }
  return null;
}

/** Whether these own phases may move into another built-in stage: a step, or an own stage with its steps. */
export function checkMoveIn(config: PipeConfig, ctx: PipeContext, ids: readonly string[], stage: string): Refusal {
  if (STEPLESS_STAGES.includes(stage)) return "Steps can't go into Cancelled.";
  const isFull = checkCanAdd(config, stage);
  if (isFull) return isFull;
  // All the moved ids count at once: with 9 steps there and a limit of 10, one more fits but two
  // make 11.
  if (ownPhases(config, stage) + ids.length > MOST_PHASES_IN_STAGE) {
    return `${ctx.stageLabels[stage] ?? stage} would have more than ${MOST_PHASES_IN_STAGE} of your own steps.`;
  }
  const held = ids.find((id) => removalBlock(ctx, id));
  if (!held) return null;
  const [areIn, them] = orderWords(ctx.counts[held]);
  return `${areIn} in ${phaseName(config, ctx, held)}. Move ${them} out before moving it to another stage.`;
}

export function checkCanHide(config: PipeConfig, { counts }: PipeContext, stage: string): Refusal {
  if (!HIDEABLE_STAGES.includes(stage)) return "This stage can't be hidden.";
  if (ownPhases(config, stage) > 0) return 'Remove the steps inside this stage first.';
  // A final stage can be hidden only while no other final stage is hidden.
  if (FINAL_STAGES.includes(stage) && FINAL_STAGES.some((key) => key !== stage && config.removedPhases.includes(key))) {
    return 'Delivered or Cancelled must stay on the board.';
  }
  if (stage === 'PENDING_DISPATCH_APPROVAL' && counts[stage]) {
    const [are, them] = orderWords(counts[stage]);
    return `${are} waiting for Accounts here. Approve or reject ${them} first.`;
  }
  return null;
}

/** A saved phase is removed, or moved under another stage, only while no order is in it. */
export function removalBlock({ savedStepIds, counts }: PipeContext, id: string): Refusal {
  // Orders in a phase that isn't saved yet are ignored, and a missing count is the same as zero.
  if (!savedStepIds.includes(id) || !counts[id]) return null;
  const [are, them] = orderWords(counts[id]);
  return `${are} in this step. Move ${them} out first.`;
}

function ownPhases(config: PipeConfig, stage: string): number {
  // The group holds the stage itself besides its own steps, hence one less.
  return stageGroup(config, stage).length - 1;
}

function orderWords(count = 0): [are: string, them: string] {
  return count === 1 ? ['1 order is', 'it'] : [`${count} orders are`, 'them'];
}
