/*
 * Condenses a phase, built-in or own, into the plain data and texts that its card shows.
 * `flowCardInfo` looks the phase up among the own ones, and an id not found there is treated as a
 * built-in stage; nearly all the branches hang on that. It takes the wording of the automatic
 * actions from `ruleChipText`, and `flowCardName` later turns the finished record into one spoken
 * sentence.
 */
import { roleLabel } from '#app/foundation/session/session.ts';
import { canWarnLate, findPhase, phaseName } from '#app/order-pipe/records/phases.ts';
import type { PipeAutomation, PipeConfig, PipeContext, TaskUser } from '#app/order-pipe/records/pipe.ts';
import { approverLabel, nameOfUser, STAGE_TEAM_LABEL } from '#app/order-pipe/records/vocabulary.ts';

/** What the card of a phase tells in the flow. */
export type FlowCardInfo = {
  id: string;
  name: string;
  builtIn: boolean;
  /** An own stage; what is neither is an own step. */
  own: boolean;
  step: boolean;
  hidden: boolean;
  /** The orders in it now. */
  count: number;
  facts: string[];
  /** Who approves the orders that leave it. */
  approval: string | null;
  /** Its automatic actions that are on. */
  chips: { ruleId: string; text: string }[];
};

export function flowCardInfo(
  config: PipeConfig,
  ctx: PipeContext,
  id: string,
  people: readonly TaskUser[],
): FlowCardInfo {
  const phase = findPhase(config, id);
  const own = phase?.main === true;
  // Undefined where no hours are set; `Number.isInteger` below rejects that as well as fractions.
  const lateAfter = config.lateAfterHours[id];
  // A fact that does not apply is left as false or undefined, and the string filter below drops
  // it. The order here is the order on the card.
  const facts = [
    own && `Counts as ${ctx.stageLabels[phase.parent] ?? phase.parent}`,
    phase
      ? `Done by ${phase.ownerRole ? roleLabel(phase.ownerRole) : (STAGE_TEAM_LABEL[phase.parent] ?? '')}`
      : STAGE_TEAM_LABEL[id],
    Number.isInteger(lateAfter) && lateAfter !== 0 && canWarnLate(config, ctx, id) && `Warns after ${lateAfter} h`,
    phase && phase.fields.length > 0 && `${phase.fields.length} to fill in`,
  ];
  // Only a built-in stage can be hidden, and a phase without a count has 0 orders.
  return {
    id,
    name: phaseName(config, ctx, id),
    builtIn: !phase,
    own,
    step: phase !== undefined && !own,
    hidden: !phase && config.removedPhases.includes(id),
    count: ctx.counts[id] ?? 0,
    facts: facts.filter((fact) => typeof fact === 'string'),
    approval: phase?.approvalRole ? approverLabel(phase.approvalRole) : null,
    chips: config.automations
      .filter(({ phaseId, enabled }) => phaseId === id && enabled)
      .map((rule) => ({ ruleId: rule.id, text: ruleChipText(rule, people) })),
  };
}

export function ruleChipText(
  { event, action, notify, assigneeId }: PipeAutomation,
  people: readonly TaskUser[],
): string {
  // Comes before the action, so a late rule that creates a task still reads "Late alert".
  if (event === 'late') return 'Late alert';
  switch (action) {
    case 'whatsapp':
      return 'WhatsApp';
    case 'notify_salesperson':
      return 'Tell salesperson';
    case 'task':
      return `Task for ${nameOfUser(assigneeId, people)}`;
    default:
      return `Tell ${notify === 'OWNER' ? 'the team' : approverLabel(notify)}`;
  }
}

/** How a screen reader names the card. */
export function flowCardName({ name, builtIn, own, step, hidden, count }: FlowCardInfo, editing: boolean): string {
  const kind = builtIn ? 'built-in stage' : own ? 'your own stage' : 'your step';
  // A hidden stage does not tell its count: with 3 orders in it, it is still just "hidden from the
  // board".
  const state = hidden ? 'hidden from the board' : `${count} ${count === 1 ? 'order' : 'orders'}`;
  const help = editing
    ? `Press Enter to change it.${step ? ' Alt with the up or down arrow moves it.' : ''}`
    : 'Press Enter for details.';
  return `${name}, ${kind}, ${state}. ${help}`;
}
