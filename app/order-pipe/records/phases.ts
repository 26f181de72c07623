import type { CustomPhase, PipeConfig, PipeContext } from './pipe.ts';

/** Where the phases of a pipe stand to each other. */

/** A column of the flow: a built-in or own stage, with the own steps that are drawn inside it. */
export type PipeLane = {
  key: string;
  /** The built-in stage that it counts as. */
  parent: string;
  own: boolean;
  steps: string[];
};

export function findPhase({ customPhases }: PipeConfig, id: string): CustomPhase | undefined {
  return customPhases.find((phase) => phase.id === id);
}

/** The built-in stage that a phase counts as. */
export function stageOf(config: PipeConfig, id: string): string {
  return findPhase(config, id)?.parent ?? id;
}

/** A built-in stage and its own phases, in the order of the flow. Orders are moved by hand only among them. */
export function stageGroup({ customPhases }: PipeConfig, stage: string): string[] {
  return [stage, ...customPhases.filter(({ parent }) => parent === stage).map(({ id }) => id)];
}

/** Where orders can be moved from a phase. Without an entry of its own that is everywhere in its group. */
export function moveTargets(config: PipeConfig, id: string): string[] {
  const others = stageGroup(config, stageOf(config, id)).filter((member) => member !== id);
  const chosen = config.moveTo[id];
  return Array.isArray(chosen) ? others.filter((member) => chosen.includes(member)) : others;
}

/** An own stage takes the steps that follow it in the list, up to the next one. */
export function buildLanes({ customPhases }: PipeConfig, stages: readonly string[]): PipeLane[] {
  return stages.flatMap((stage) => {
    const lanes: [PipeLane, ...PipeLane[]] = [{ key: stage, parent: stage, own: false, steps: [] }];
    for (const { id, parent, main } of customPhases) {
      if (parent !== stage) continue;
      if (main) lanes.push({ key: id, parent: stage, own: true, steps: [] });
      else (lanes.at(-1) ?? lanes[0]).steps.push(id);
    }
    return lanes;
  });
}

/** The lane that draws a phase. */
export function laneOf(config: PipeConfig, id: string): string {
  const phase = findPhase(config, id);
  if (!phase || phase.main) return id;
  return buildLanes(config, [phase.parent]).find(({ steps }) => steps.includes(id))?.key ?? phase.parent;
}

/** The last phase in a lane: what is added to the lane comes behind it. */
export function laneTail(config: PipeConfig, laneKey: string): string {
  const lane = buildLanes(config, [stageOf(config, laneKey)]).find(({ key }) => key === laneKey);
  return lane?.steps.at(-1) ?? laneKey;
}

export function phaseName(config: PipeConfig, { stageLabels }: PipeContext, id: string): string {
  return findPhase(config, id)?.label.trim() || stageLabels[id] || 'New step';
}

/** Where orders wait to go on, they can be late. */
export function canWarnLate(config: PipeConfig, { stageLabels, endStages }: PipeContext, id: string): boolean {
  if (findPhase(config, id)) return true;
  return Object.hasOwn(stageLabels, id) && !endStages.includes(id) && !config.removedPhases.includes(id);
}
