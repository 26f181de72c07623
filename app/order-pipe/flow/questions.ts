/*
 * Builds the wording of the editor's questions and problem lines from the draft, so that people
 * read what a change will cost before they agree. The ask functions pass the text to askQuestion
 * and hand its promise of yes or no back; they change nothing themselves, so the caller acts on
 * the answer. Counts of actions include those that are switched off.
 */
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { findPhase, phaseName } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig, PipeContext } from '#app/order-pipe/records/pipe.ts';
import { HIDE_EFFECT } from '#app/order-pipe/records/vocabulary.ts';
import { stageBlock } from './changes/change-pipe.ts';
import type { PipeIssue } from './changes/validate-pipe.ts';

/** What the editor asks before it does something, and what it tells of the problems in a pipe. */

const KEEP = 'Keep editing';

export function askToDiscard(): Promise<boolean> {
  return askQuestion('Nothing you changed since you pressed Edit will be saved.', {
    title: 'Discard your changes?',
    yes: 'Discard changes',
    no: KEEP,
    danger: true,
  });
}

export function askToRemove(config: PipeConfig, ctx: PipeContext, id: string): Promise<boolean> {
  const title = `Remove ${phaseName(config, ctx, id)}?`;
  return askQuestion(removalText(config, id), { title, yes: 'Remove', no: KEEP, danger: true });
}

/**
 * Separate from the question so that the text can be checked without a message box.
 */
export function removalText(config: PipeConfig, id: string): string {
  const actions = config.automations.filter(({ phaseId }) => phaseId === id).length;
  // Only a main phase has steps inside it. Its block counts the phase itself too, hence the minus
  // one: a block of 3 means 2 steps that move.
  const steps = findPhase(config, id)?.main ? stageBlock(config, id).length - 1 : 0;
  // Parts that don't apply are false and get filtered out. The full stop is a part of its own
  // because the actions clause comes before it.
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

export function askToHide(config: PipeConfig, ctx: PipeContext, stage: string): Promise<boolean> {
  const actions = config.automations.filter(({ phaseId }) => phaseId === stage).length;
  const lost = actions > 0 ? ` Its ${countText(actions, 'automatic action')} will be removed.` : '';
  // A stage without an entry in HIDE_EFFECT adds no text of its own.
  return askQuestion(`${HIDE_EFFECT[stage] ?? ''}${lost} You can show it again any time.`, {
    title: `Hide ${ctx.stageLabels[stage] ?? stage}?`,
    yes: 'Hide stage',
    no: KEEP,
    // Nobody would check the balance any more.
    danger: stage === 'PENDING_DISPATCH_APPROVAL',
  });
}

export function askToOverwrite(savedBy: string | undefined): Promise<boolean> {
  const text = `The pipe was saved ${savedBy ? `by ${savedBy} ` : ''}while you were editing. Saving now replaces their version with yours. To keep theirs instead, cancel your edits and press Edit again.`;
  return askQuestion(text, { title: 'Someone else saved the pipe', yes: 'Save mine anyway', no: KEEP });
}

export function issueText(
  config: PipeConfig,
  ctx: PipeContext,
  { stepId, fieldId, ruleId, message }: PipeIssue,
): string {
  const name = stepId === null ? 'The pipe' : phaseName(config, ctx, stepId);
  // An issue with both a field and a rule is told as one of the field.
  const part = fieldId ? ', something to fill in' : ruleId ? ', automatic action' : '';
  return `${name}${part}: ${message}`;
}

/**
 * Adds a plain s for anything but 1, so it suits only words with a regular plural.
 */
function countText(count: number, what: string): string {
  return `${count} ${what}${count === 1 ? '' : 's'}`;
}
