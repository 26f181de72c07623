import {
  buildLanes,
  findPhase,
  laneOf,
  laneTail,
  moveTargets,
  type PipeLane,
  stageGroup,
  stageOf,
} from '#app/order-pipe/records/phases.ts';
import {
  type CustomPhase,
  makePipeId,
  type PhaseField,
  type PipeAutomation,
  type PipeConfig,
} from '#app/order-pipe/records/pipe.ts';

/**
 * Every change that the editor makes to a pipe. Each gives a new record and leaves the given one as it is; what can't
 * be done gives that record back. Limits are for `checks.ts` and `validate-pipe.ts`.
 */

type NewPhase = { main?: boolean; approvalRole?: string | null };

/** A new own phase, which orders can reach from everywhere in its stage, and leave to everywhere. */
export function addStep(
  config: PipeConfig,
  stage: string,
  afterId: string,
  label: string,
  id = makePipeId('cp_'),
  { main, approvalRole }: NewPhase = {},
): PipeConfig {
  const group = stageGroup(config, stage);
  const reachesIt = group.map((member) => [member, [...moveTargets(config, member), id]]);
  const phase: CustomPhase = {
    id,
    label: label.trim(),
    parent: stage,
    fields: [],
    ownerRole: null,
    ...(main ? { main: true } : undefined),
    ...(approvalRole ? { approvalRole } : undefined),
  };
  return {
    ...config,
    customPhases: placeBehind(config.customPhases, afterId, [phase]),
    moveTo: { ...config.moveTo, ...Object.fromEntries(reachesIt), [id]: group },
  };
}

/** To another place among the steps of its stage. */
export function placeStep(config: PipeConfig, id: string, laneKey: string, index: number): PipeConfig {
  const step = findStep(config, id);
  if (!step || stageOf(config, laneKey) !== step.parent) return config;
  const customPhases = config.customPhases.filter((phase) => phase !== step);
  const lane = findLane({ ...config, customPhases }, laneKey);
  return lane ? { ...config, customPhases: placeBehind(customPhases, anchorAt(lane, index), [step]) } : config;
}

/** One place earlier or later in its lane. The first and the last step give the very same record. */
export function shiftStep(config: PipeConfig, id: string, delta: -1 | 1): PipeConfig {
  const lane = findLane(config, laneOf(config, id));
  const place = (lane?.steps.indexOf(id) ?? -1) + delta;
  if (!lane?.steps.includes(id) || place < 0 || place >= lane.steps.length) return config;
  return placeStep(config, id, lane.key, place);
}

/** Into another built-in stage, under a new id: orders and answers are bound to the old one. */
export function moveStepAcross(
  config: PipeConfig,
  id: string,
  laneKey: string,
  index: number,
  newId = makePipeId('cp_'),
): PipeConfig {
  const step = findStep(config, id);
  if (!step || stageOf(config, laneKey) === step.parent) return config;
  const rest = removeStep(config, id);
  const lane = findLane(rest, laneKey);
  return lane ? copyStep(rest, config, step, lane.parent, anchorAt(lane, index), newId) : config;
}

/** A phase of `source` with all its settings, but the moves of a new one. */
export function copyStep(
  config: PipeConfig,
  source: PipeConfig,
  phase: CustomPhase,
  stage: string,
  afterId: string,
  newId: string,
): PipeConfig {
  const { label, fields, ownerRole } = phase;
  const next = changePhase(addStep(config, stage, afterId, label, newId, phase), newId, { fields, ownerRole });
  const lateAfter = source.lateAfterHours[phase.id];
  const rules = source.automations.filter(({ phaseId }) => phaseId === phase.id);
  return {
    ...next,
    lateAfterHours: { ...next.lateAfterHours, ...(lateAfter === undefined ? undefined : { [newId]: lateAfter }) },
    automations: [...next.automations, ...rules.map((rule) => ({ ...rule, phaseId: newId }))],
  };
}

/** An own stage with its steps, behind another lane of its built-in stage. */
export function placeStage(config: PipeConfig, id: string, laneKey: string): PipeConfig {
  const stage = findPhase(config, id);
  const block = stageBlock(config, id);
  if (!stage?.main || stageOf(config, laneKey) !== stage.parent || block.includes(laneKey)) return config;
  const moved = config.customPhases.filter((phase) => block.includes(phase.id));
  const customPhases = config.customPhases.filter((phase) => !block.includes(phase.id));
  const anchor = laneTail({ ...config, customPhases }, laneKey);
  return { ...config, customPhases: placeBehind(customPhases, anchor, moved) };
}

/** An own stage with its steps, behind a lane of another built-in stage. All of them get new ids. */
export function moveStageAcross(config: PipeConfig, id: string, laneKey: string): PipeConfig {
  const stage = findPhase(config, id);
  const target = stageOf(config, laneKey);
  if (!stage?.main || target === stage.parent) return config;
  const block = stageBlock(config, id);
  const rest = block.reduce(removeStep, config);
  const copied = { config: rest, anchor: laneTail(rest, laneKey) };
  for (const phase of config.customPhases.filter((candidate) => block.includes(candidate.id))) {
    const newId = makePipeId('cp_');
    copied.config = copyStep(copied.config, config, phase, target, copied.anchor, newId);
    copied.anchor = newId;
  }
  return copied.config;
}

/** An own stage followed by the steps in its lane. */
export function stageBlock(config: PipeConfig, id: string): string[] {
  return [id, ...(findLane(config, id)?.steps ?? [])];
}

/** With all that points at it. The steps of an own stage stay, in the lane before it. */
export function removeStep(config: PipeConfig, id: string): PipeConfig {
  const { [id]: _, ...moveTo } = config.moveTo;
  const { [id]: __, ...lateAfterHours } = config.lateAfterHours;
  return {
    ...config,
    customPhases: config.customPhases.filter((phase) => phase.id !== id),
    automations: config.automations.filter(({ phaseId }) => phaseId !== id),
    lateAfterHours,
    moveTo: Object.fromEntries(
      Object.entries(moveTo).map(([from, targets]) => [from, targets.filter((target) => target !== id)]),
    ),
  };
}

/** An own stage begins a lane with the steps behind it; a step stands in the lane before it. */
export function setOwnStage(config: PipeConfig, id: string, on: boolean): PipeConfig {
  return changePhase(config, id, { main: on ? true : undefined });
}

/** Null turns the approval off. */
export function setApproval(config: PipeConfig, id: string, role: string | null): PipeConfig {
  return changePhase(config, id, { approvalRole: role || undefined });
}

export function setMoveTarget(config: PipeConfig, from: string, to: string, on: boolean): PipeConfig {
  const others = moveTargets(config, from).filter((target) => target !== to);
  return { ...config, moveTo: { ...config.moveTo, [from]: on ? [...others, to] : others } };
}

export function moveField(config: PipeConfig, phaseId: string, fieldId: string, index: number): PipeConfig {
  const fields = findPhase(config, phaseId)?.fields ?? [];
  const moved = fields.find(({ id }) => id === fieldId);
  const others = fields.filter((field) => field !== moved);
  return moved ? changePhase(config, phaseId, { fields: others.toSpliced(Math.max(0, index), 0, moved) }) : config;
}

/** Only a choice from a list keeps its choices. */
export function editField(
  config: PipeConfig,
  phaseId: string,
  fieldId: string,
  changes: Partial<PhaseField>,
): PipeConfig {
  const fields = findPhase(config, phaseId)?.fields.map((field) => {
    if (field.id !== fieldId) return field;
    const { options, ...changed } = { ...field, ...changes };
    return changed.type === 'select' ? { ...changed, options } : changed;
  });
  return changePhase(config, phaseId, { fields });
}

/** Hidden, a stage has no automatic actions. */
export function setStageHidden(config: PipeConfig, stage: string, hidden: boolean): PipeConfig {
  const others = config.removedPhases.filter((key) => key !== stage);
  return {
    ...config,
    removedPhases: hidden ? [...others, stage] : others,
    automations: config.automations.filter(({ phaseId }) => !hidden || phaseId !== stage),
  };
}

export function editAutomation(config: PipeConfig, id: string, changes: Partial<PipeAutomation>): PipeConfig {
  return {
    ...config,
    automations: config.automations.map((rule) => (rule.id === id ? { ...rule, ...changes } : rule)),
  };
}

/** Changes an own phase. What becomes undefined is taken out. */
export function changePhase(config: PipeConfig, id: string, changes: Partial<CustomPhase>): PipeConfig {
  const customPhases = config.customPhases.map((phase) => {
    if (phase.id !== id) return phase;
    const entries = Object.entries({ ...phase, ...changes }).filter(([, value]) => value !== undefined);
    return Object.fromEntries(entries) as CustomPhase;
  });
  return { ...config, customPhases };
}

/** An own phase that is no stage. */
function findStep(config: PipeConfig, id: string): CustomPhase | undefined {
  const phase = findPhase(config, id);
  return phase?.main ? undefined : phase;
}

function findLane(config: PipeConfig, laneKey: string): PipeLane | undefined {
  return buildLanes(config, [stageOf(config, laneKey)]).find(({ key }) => key === laneKey);
}

/** What stands before the place with this index among the steps of a lane. */
function anchorAt({ key, steps }: PipeLane, index: number): string {
  return steps[Math.min(index, steps.length) - 1] ?? key;
}

/** Behind a phase; behind their built-in stage itself they are the first in it. */
function placeBehind(phases: readonly CustomPhase[], anchor: string, added: readonly CustomPhase[]): CustomPhase[] {
  const place =
    anchor === added[0]?.parent
      ? phases.findIndex(({ parent }) => parent === anchor)
      : phases.findIndex(({ id }) => id === anchor) + 1 || -1;
  return phases.toSpliced(place < 0 ? phases.length : place, 0, ...added);
}
