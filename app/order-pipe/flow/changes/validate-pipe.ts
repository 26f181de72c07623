/*
 * Goes through a whole edited pipe and gathers what must be mended before it is saved. Unlike the
 * checks of a single edit, it doesn't stop at the first problem: the groups of issues are joined
 * in a fixed order, from sizes and phases through hidden stages, late hours and automatic actions
 * to removed steps that still hold orders. Most helpers return a list that may be empty, so that
 * results can simply be spread together. Nothing is changed or stored; an empty result means that
 * no issue was found.
 */
import { canWarnLate, findPhase, moveTargets, stageGroup } from '#app/order-pipe/records/phases.ts';
import {
  type CustomPhase,
  cleanChoices,
  FINAL_STAGES,
  HIDEABLE_STAGES,
  hasControlCharacters,
  LONGEST_LINE,
  LONGEST_NAME,
  MOST_AUTOMATIONS,
  MOST_CHOICES,
  MOST_DUE_HOURS,
  MOST_FIELDS,
  MOST_LATE_HOURS,
  MOST_PHASES,
  MOST_PHASES_IN_STAGE,
  type PhaseField,
  PIPE_APPROVERS,
  PIPE_NOTIFY_TARGETS,
  PIPE_TEAMS,
  type PipeAutomation,
  type PipeConfig,
  type PipeContext,
  STEPLESS_STAGES,
} from '#app/order-pipe/records/pipe.ts';
import { FIELD_TYPE_LABELS } from '#app/order-pipe/records/vocabulary.ts';
import { checkStepName } from './checks.ts';

/** Something to mend before the pipe can be saved. */
export type PipeIssue = {
  /** The phase that it belongs to; null for the pipe as a whole. */
  stepId: string | null;
  /**
   * Set for an issue with one of the step's fields; `stepId` then names the step that has the
   * field.
   */
  fieldId?: string;
  /**
   * Set for an issue with one automatic action, even when `stepId` is null because the action's
   * phase isn't on the board.
   */
  ruleId?: string;
  message: string;
};

export const LATE_HOURS_RULE = `Use a whole number of hours from 1 to ${MOST_LATE_HOURS}.`;

/**
 * Both ends are allowed. Fractions such as 12.5 and NaN fail the integer test.
 */
export function isLateHours(hours: number): boolean {
  return Number.isInteger(hours) && hours >= 1 && hours <= MOST_LATE_HOURS;
}

/** All that keeps a pipe from being saved, in the order in which it is told. */
export function validatePipe(config: PipeConfig, ctx: PipeContext): PipeIssue[] {
  return [
    ...sizeIssues(config, ctx),
    ...config.customPhases.flatMap((phase) => phaseIssues(phase, config, ctx)),
    ...hiddenIssues(config),
    ...lateIssues(config, ctx),
    ...ruleIssues(config, ctx),
    ...removalIssues(config, ctx),
  ];
}

function sizeIssues(config: PipeConfig, { stageLabels }: PipeContext): PipeIssue[] {
  // A group includes the stage itself, hence the extra one: with a limit of 10, a group of 11 is
  // just full and one of 12 is too many.
  const full = Object.entries(stageLabels).filter(([key]) => stageGroup(config, key).length > MOST_PHASES_IN_STAGE + 1);
  return [
    ...when(
      config.customPhases.length > MOST_PHASES,
      null,
      `A pipe can have at most ${MOST_PHASES} of your own steps.`,
    ),
    ...full.map(([stepId, label]) => ({
      stepId,
      message: `"${label}" holds more than ${MOST_PHASES_IN_STAGE} of your own steps.`,
    })),
  ];
}

function phaseIssues(phase: CustomPhase, config: PipeConfig, ctx: PipeContext): PipeIssue[] {
  const { id, parent, ownerRole, fields } = phase;
  // `hasOwn` keeps an inherited property name, such as "toString", from passing as a known stage.
  const hasStage = Object.hasOwn(ctx.stageLabels, parent) && !STEPLESS_STAGES.includes(parent);
  // Passing the step's own id keeps its name from clashing with itself. When two steps share a
  // name, both are reported.
  const nameProblem = checkStepName(config, ctx, phase.label, id);
  const approvalProblem = checkApproval(phase, config, ctx);
  return [
    ...when(nameProblem, id, nameProblem),
    ...when(!hasStage, id, "This step is in a stage that can't hold steps."),
    ...when(ownerRole !== null && !isOneOf(PIPE_TEAMS, ownerRole), id, 'Pick who works on this step.'),
    ...when(approvalProblem, id, approvalProblem),
    ...when(fields.length > MOST_FIELDS, id, `A step can have at most ${MOST_FIELDS} things to fill in.`),
    ...fields.flatMap((field, index) =>
      fieldProblems(field, fields.slice(0, index)).map((message) => ({ stepId: id, fieldId: field.id, message })),
    ),
  ];
}

function checkApproval({ id, parent, approvalRole }: CustomPhase, config: PipeConfig, ctx: PipeContext): string | null {
  // Undefined means that the step needs no approval; any other value must be one of the known
  // approvers.
  if (approvalRole === undefined) return null;
  if (!isOneOf(PIPE_APPROVERS, approvalRole)) return 'Pick who approves this step.';
  const group = stageGroup(config, parent);
  // Approved orders need a target later in the same stage. A target outside the group has index -1
  // and so never counts: with the group `APPROVED`, `a`, `b`, the step `b` at index 2 has nothing
  // after it.
  const hasWayOn = moveTargets(config, id).some((target) => group.indexOf(target) > group.indexOf(id));
  if (hasWayOn) return null;
  const stage = ctx.stageLabels[parent] ?? parent;
  return `This needs approval, so add a step after it in ${stage} for approved orders to move to, or turn approval off.`;
}

/**
 * `earlier` holds only the fields before this one, so of two fields with the same name only the
 * second is reported.
 */
function fieldProblems(field: PhaseField, earlier: readonly PhaseField[]): string[] {
  const problems = [
    checkFieldName(field.label, earlier),
    Object.hasOwn(FIELD_TYPE_LABELS, field.type) ? null : 'Pick a type.',
    field.type === 'select' ? checkChoices(cleanChoices(field.options)) : null,
  ];
  return problems.filter((problem) => problem !== null);
}

function checkFieldName(label: string, earlier: readonly PhaseField[]): string | null {
  const name = label.trim();
  if (!name) return 'Give this a name.';
  if (name.length > LONGEST_NAME) return `Keep it to ${LONGEST_NAME} characters or fewer.`;
  if (hasControlCharacters(label)) return "The name can't contain line breaks.";
  const isRepeated = earlier.some((field) => field.label.trim().toLowerCase() === name.toLowerCase());
  return isRepeated ? `"${name}" is listed twice.` : null;
}

/**
 * Expects choices that are already cleaned: a list with nothing but a blank choice arrives here
 * empty and gets the first message.
 */
function checkChoices(choices: readonly string[]): string | null {
  if (choices.length === 0) return 'Add at least one choice.';
  if (choices.length > MOST_CHOICES) return `At most ${MOST_CHOICES} choices.`;
  return choices.every(isShortLine) ? null : `Keep each choice to ${LONGEST_LINE} characters or fewer.`;
}

function hiddenIssues({ removedPhases, customPhases }: PipeConfig): PipeIssue[] {
  const single = removedPhases.flatMap((key) => [
    ...when(!HIDEABLE_STAGES.includes(key), key, "This stage can't be hidden."),
    ...when(
      customPhases.some(({ parent }) => parent === key),
      key,
      'Remove the steps inside this stage before hiding it.',
    ),
  ]);
  // Hiding one final stage is fine. Hiding all of them is a problem of the pipe as a whole, so it
  // is told once, without a step id.
  const areAllHidden = FINAL_STAGES.every((key) => removedPhases.includes(key));
  return [...single, ...when(areAllHidden, null, 'Delivered or Cancelled must stay on the board.')];
}

function lateIssues(config: PipeConfig, ctx: PipeContext): PipeIssue[] {
  // Hours kept for a phase that can't be late are passed over, so leftovers of a removed step
  // don't block saving.
  return Object.entries(config.lateAfterHours).flatMap(([id, hours]) =>
    when(canWarnLate(config, ctx, id) && !isLateHours(hours), id, LATE_HOURS_RULE),
  );
}

function ruleIssues(config: PipeConfig, ctx: PipeContext): PipeIssue[] {
  const { automations, removedPhases } = config;
  const tooMany = when(automations.length > MOST_AUTOMATIONS, null, `At most ${MOST_AUTOMATIONS} automatic actions.`);
  const single = automations.flatMap((rule): PipeIssue[] => {
    const { id: ruleId, phaseId } = rule;
    // An action may point at an own step or at a built-in stage, and these are looked up in
    // different places.
    const isThere = findPhase(config, phaseId) || Object.hasOwn(ctx.stageLabels, phaseId);
    // An action whose phase is gone or hidden gets this one issue and no further checks, with a
    // null step id as there is no phase on the board to show it at.
    if (!isThere || removedPhases.includes(phaseId)) {
      const message = "An automatic action points at a step that's no longer on the board. Delete it.";
      return [{ stepId: null, ruleId, message }];
    }
    return ruleProblems(rule, config, ctx).map((message) => ({ stepId: phaseId, ruleId, message }));
  });
  return [...tooMany, ...single];
}

function ruleProblems(rule: PipeAutomation, config: PipeConfig, ctx: PipeContext): string[] {
  // An action without a kind is a notification, and a missing `dueHours` becomes null, which
  // passes as a task without a time limit.
  const { event, phaseId, action = 'notify', notify, assigneeId, dueHours = null, customerText } = rule;
  const problems: (string | false | null)[] = [
    event === 'late' &&
      !(canWarnLate(config, ctx, phaseId) && config.lateAfterHours[phaseId]) &&
      'Set the warning time above first.',
  ];
  if (action === 'notify') problems.push(!isOneOf(PIPE_NOTIFY_TARGETS, notify) && 'Pick a team to tell.');
  if (action === 'task') {
    // Compared with false on purpose: while `activeUserIds` is undefined the result is undefined,
    // and nobody is taken to have left.
    const isGone = assigneeId && ctx.activeUserIds?.includes(assigneeId) === false;
    const isDue = dueHours === null || (Number.isInteger(dueHours) && dueHours >= 1 && dueHours <= MOST_DUE_HOURS);
    problems.push(
      !assigneeId && 'Pick who gets the task.',
      isGone && 'That person is no longer active. Pick someone else.',
      !isDue && `Use a whole number of hours from 1 to ${MOST_DUE_HOURS}.`,
    );
  }
  // The text may be left out, as an empty line is short enough. It is trimmed first, so only a
  // line break inside the text is refused.
  if (action === 'whatsapp') {
    problems.push(
      event !== 'enter' && 'WhatsApp can only be sent when an order arrives.',
      !isShortLine((customerText ?? '').trim()) && `Keep the message to ${LONGEST_LINE} characters on one line.`,
    );
  }
  return problems.filter((problem) => typeof problem === 'string');
}

function removalIssues(config: PipeConfig, { savedStepIds, counts }: PipeContext): PipeIssue[] {
  // Reads the saved ids, since a removed step is no longer in the config. This catches orders that
  // came into a step after it was taken out of the draft.
  const removed = savedStepIds.filter((id) => !findPhase(config, id) && counts[id]);
  return removed.map((id) => {
    const [orders, them] = counts[id] === 1 ? ['1 order', 'it'] : [`${counts[id]} orders`, 'them'];
    const message = `A removed step still has ${orders} in it. Undo the removal or move ${them} out first.`;
    return { stepId: null, message };
  });
}

/**
 * A null message gives no issue, which lets callers pass the result of a check both as condition
 * and as message.
 */
function when(isSo: unknown, stepId: string | null, message: string | null): PipeIssue[] {
  return isSo && message ? [{ stepId, message }] : [];
}

/**
 * Takes the list as plain strings, so a code of any origin can be looked up in a list of narrower
 * types.
 */
function isOneOf(codes: readonly string[], code: string): boolean {
  return codes.includes(code);
}

/**
 * The limit itself is allowed. Shared by the choices of a field and the customer message.
 */
function isShortLine(text: string): boolean {
  return text.length <= LONGEST_LINE && !hasControlCharacters(text);
}
