import type { PipeBoard } from '#app/order-pipe/records/board.ts';
import { findPhase, stageGroup } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { copyStep } from './change-pipe.ts';

/**
 * The pipe that takes the place of a colleague's, with those of their new steps in which orders already stand: the
 * service refuses to drop them. `began` is the pipe that the editing began with.
 */
export function keepHeldSteps(draft: PipeConfig, began: PipeConfig, { columns, config }: PipeBoard): PipeConfig {
  const held = config.customPhases.filter(
    ({ id }) => !findPhase(began, id) && !findPhase(draft, id) && columns.some(({ key, count }) => key === id && count),
  );
  return held.reduce((kept, phase) => {
    const group = stageGroup(config, phase.parent);
    const earlier = group.slice(0, group.indexOf(phase.id));
    const afterId = earlier.findLast((id) => findPhase(kept, id)) ?? phase.parent;
    return copyStep(kept, config, phase, phase.parent, afterId, phase.id);
  }, draft);
}
