/*
 * Holds the words for stages, field types, teams and automatic actions, and puts an action into a
 * sentence. `describeRule` supplies the event and the phase, and `describeAction` the rest,
 * looking up teams in `TEAM_CHOICES` and people in the list it is given. What a stored rule names
 * but the lists lack still gets a wording, so an outdated rule can be shown.
 */
import { roleLabel } from '#app/foundation/session/session.ts';
import type { SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { type PhaseField, PIPE_TEAMS, type PipeAutomation, type TaskUser } from './pipe.ts';

/** Who works each built-in stage. The stages' own names come from the service. */
export const STAGE_TEAM_LABEL: Record<string, string> = {
  PENDING_APPROVAL: 'Accounts',
  APPROVED: 'Production and Inhouse',
  IN_PRODUCTION: 'Production and Inhouse',
  READY_AWAITING_SUBMIT: 'Sales',
  PENDING_DISPATCH_APPROVAL: 'Accounts',
  DISPATCH_APPROVED: 'Dispatch and Inhouse',
  DISPATCHED: 'Dispatch and Inhouse',
  DELIVERED: 'Dispatch and Inhouse',
  CANCELLED: 'Nobody',
};

/** What hiding a stage does to its orders. */
export const HIDE_EFFECT: Record<string, string> = {
  APPROVED: 'Orders waiting for production will show inside In Production instead. Nothing about the orders changes.',
  DELIVERED:
    'Delivered orders will no longer show on the board. Their data, feedback and loyalty points are not affected.',
  CANCELLED: 'Cancelled orders will no longer show on the board. You can still cancel orders from Orders and Accounts.',
  PENDING_DISPATCH_APPROVAL:
    'Orders will go straight to the dispatch queue about a minute after Sales submits them, so Accounts will not check the balance first. Customers still get the usual ready-for-dispatch WhatsApp, and each approval is recorded in your name.',
};

/**
 * The `Record` over the field types makes the compiler ask for a label as soon as a type is added.
 */
export const FIELD_TYPE_LABELS: Record<PhaseField['type'], string> = {
  text: 'Short text',
  number: 'Number',
  date: 'Date',
  select: 'Choice from a list',
  textarea: 'Long text',
};

/** Whom an action can tell. */
export const TEAM_CHOICES: readonly SelectOption[] = [
  { value: 'OWNER', label: 'the team that works on this step' },
  { value: 'ADMIN', label: 'Admins' },
  ...PIPE_TEAMS.map((role) => ({ value: role, label: roleLabel(role) })),
];

/**
 * `Required` takes away the option to leave `action` out: a stored rule may lack it, a preset has
 * to name it.
 */
type AutomationPreset = Required<Pick<PipeAutomation, 'event' | 'action'>> & {
  /**
   * Tells the presets apart where `action` can't: "notify" and "late" both have the action
   * `notify` and differ in their event. It isn't always the action's name either: "salesperson"
   * stands for `notify_salesperson`.
   */
  key: string;
  title: string;
  detail: string;
};

/** The kinds of actions that a phase can be given. */
export const AUTOMATION_PRESETS: readonly AutomationPreset[] = [
  {
    key: 'notify',
    title: 'Tell a team',
    detail: 'A bell notification when an order arrives here.',
    event: 'enter',
    action: 'notify',
  },
  {
    key: 'salesperson',
    title: "Tell the order's salesperson",
    detail: 'So Sales knows where their order is.',
    event: 'enter',
    action: 'notify_salesperson',
  },
  {
    key: 'task',
    title: 'Create a task for someone',
    detail: 'Shows up in their Tasks list.',
    event: 'enter',
    action: 'task',
  },
  {
    key: 'whatsapp',
    title: 'WhatsApp the customer',
    detail: "Your usual order-status message, with this step's name.",
    event: 'enter',
    action: 'whatsapp',
  },
  {
    key: 'late',
    title: 'Tell a team when an order waits too long',
    detail: 'Uses the warning time set above.',
    event: 'late',
    action: 'notify',
  },
];

/**
 * Uses the same "Admins" as `TEAM_CHOICES`, so that approvers and those who are told read alike.
 * "OWNER" has no case here, as it isn't among `PIPE_APPROVERS`.
 */
export function approverLabel(role: string): string {
  return role === 'ADMIN' ? 'Admins' : roleLabel(role);
}

/** "When an order arrives in Lamination, tell Admins" */
export function describeRule(rule: PipeAutomation, stageLabel: string, users: readonly TaskUser[] = []): string {
  // The name of the phase comes from the caller; `phaseId` isn't looked up here. Any event but
  // "late" reads as an arrival.
  const when = rule.event === 'late' ? 'waits too long' : 'arrives';
  return `When an order ${when} in ${stageLabel}, ${describeAction(rule, users)}`;
}

function describeAction({ action, notify, assigneeId }: PipeAutomation, users: readonly TaskUser[]): string {
  switch (action) {
    case 'notify_salesperson':
      return "tell the order's salesperson";
    case 'task':
      return `create a task for ${nameOfUser(assigneeId, users)}`;
    case 'whatsapp':
      return 'WhatsApp the customer';
    default:
      // Reached by `notify` and by a rule without an action. The label lands in the middle of a
      // sentence, which is why that of "OWNER" starts in lower case. A team that isn't in the list
      // shows its key, as in "tell NIGHT_SHIFT".
      return `tell ${TEAM_CHOICES.find(({ value }) => value === notify)?.label ?? notify}`;
  }
}

export function nameOfUser(id: string | null, users: readonly TaskUser[]): string {
  // Covers a rule with nobody chosen as well as a user who isn't in the list. Without a list,
  // which `describeRule` allows, each task is for "someone".
  return users.find((user) => user.id === id)?.fullName ?? 'someone';
}
