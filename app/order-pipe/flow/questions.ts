import { findPhase, phaseName } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig, PipeContext } from '#app/order-pipe/records/pipe.ts';
import { HIDE_EFFECT } from '#app/order-pipe/records/vocabulary.ts';
import { stageBlock } from './changes/change-pipe.ts';
import type { PipeIssue } from './changes/validate-pipe.ts';

/** What the editor asks before it does something, and what it tells of the problems in a pipe. */

export function removalText(config: PipeConfig, id: string): string {
  const actions = config.automations.filter(({ phaseId }) => phaseId === id).length;
  const steps = findPhase(config, id)?.main ? stageBlock(config, id).length - 1 : 0;
  return [
    'It goes away when you save',
    actions > 0 && `, together with its ${countText(actions, 'automatic action')}`,
    '.',
    steps > 0 && ` The ${countText(steps, 'step')} inside it move to the stage before it.`,
    ' Orders are not affected.',
  ]
    .filter(Boolean)
    .join('');
}

export function hidingText({ automations }: PipeConfig, stage: string): string {
  const actions = automations.filter(({ phaseId }) => phaseId === stage).length;
  const lost = actions > 0 ? ` Its ${countText(actions, 'automatic action')} will be removed.` : '';
  return `${HIDE_EFFECT[stage] ?? ''}${lost} You can show it again any time.`;
}

export function conflictText(savedBy: string | undefined): string {
  return `The pipe was saved ${savedBy ? `by ${savedBy} ` : ''}while you were editing. Saving now replaces their version with yours. To keep theirs instead, cancel your edits and press Edit again.`;
}

export function issueText(
  config: PipeConfig,
  ctx: PipeContext,
  { stepId, fieldId, ruleId, message }: PipeIssue,
): string {
  const name = stepId === null ? 'The pipe' : phaseName(config, ctx, stepId);
  const part = fieldId ? ', something to fill in' : ruleId ? ', automatic action' : '';
  return `${name}${part}: ${message}`;
}

function countText(count: number, what: string): string {
  return `${count} ${what}${count === 1 ? '' : 's'}`;
}
