import type { CustomFieldDef } from '#app/business/orders/custom-fields.ts';

/**
 * The pipe that the business draws over the fixed stages of an order's life. The service owns it, places the orders in
 * it and runs its actions; the editor writes it back whole. Keys that this client doesn't know go back as they came.
 *
 * A phase is whatever an order can stand in: a built-in stage, by its key, or an own step or stage, by its id.
 */
export type PipeConfig = {
  /** In the order of the flow within each built-in stage. */
  customPhases: CustomPhase[];
  /** By phase: where its orders can be moved by hand. See `moveTargets` for a phase without an entry. */
  moveTo: Record<string, string[]>;
  /** By phase: from when on an order there is late. */
  lateAfterHours: Record<string, number>;
  /** The built-in stages that the board doesn't show. */
  removedPhases: string[];
  automations: PipeAutomation[];
};

/** An own stage, which has a lane of its own, or an own step inside a lane. Its orders keep the status of `parent`. */
export type CustomPhase = {
  id: string;
  label: string;
  /** The built-in stage that it counts as. */
  parent: string;
  fields: PhaseField[];
  /** Null for the team of its built-in stage. */
  ownerRole: string | null;
  /** Only an own stage has it. */
  main?: true;
  /** Only a phase that orders leave by an approval has it. */
  approvalRole?: string;
};

/** Something to fill in before an order can move on. */
export type PhaseField = CustomFieldDef & { required: boolean };

export type PipeAutomation = {
  id: string;
  enabled: boolean;
  /** The service's own. */
  createdAt: string;
  /** An order has come, or has waited longer than the phase's `lateAfterHours`. */
  event: 'enter' | 'late';
  phaseId: string;
  /** The first is also meant where it is missing. */
  action?: 'notify' | 'notify_salesperson' | 'task' | 'whatsapp';
  /** One of `PIPE_NOTIFY_TARGETS`. */
  notify: string;
  assigneeId: string | null;
  dueHours: number | null;
  /** The status that the customer reads; null for the step's name. */
  customerText: string | null;
};

/** What the editor knows of the board beside the pipe itself. */
export type PipeContext = {
  /** By the key of each built-in stage, in the order of the flow. */
  stageLabels: Record<string, string>;
  /** By phase: the orders in it now. */
  counts: Record<string, number>;
  /** The own phases of the saved pipe that the editing began with, whatever the draft has. */
  savedStepIds: string[];
  endStages: string[];
  /** Missing until it is known. */
  activeUserIds?: string[];
};

/** A user who can be given tasks: an entry of GET /tasks/users. */
export type TaskUser = { id: string; fullName: string };

export const PIPE_TEAMS = ['ACCOUNTS', 'PRODUCTION', 'INHOUSE', 'DISPATCH', 'SALES_AGENT'] as const;
export const PIPE_APPROVERS = ['ADMIN', ...PIPE_TEAMS] as const;
/** "OWNER" is the team that works on the phase. */
export const PIPE_NOTIFY_TARGETS = ['OWNER', 'ADMIN', ...PIPE_TEAMS] as const;

export const CANCELLED = 'CANCELLED';
/** They take no steps of the business's own. */
export const STEPLESS_STAGES: readonly string[] = [CANCELLED];
export const HIDEABLE_STAGES: readonly string[] = ['APPROVED', 'DELIVERED', CANCELLED, 'PENDING_DISPATCH_APPROVAL'];
/** One of them stays on the board. */
export const FINAL_STAGES: readonly string[] = ['DELIVERED', CANCELLED];

export const MOST_PHASES = 40;
export const MOST_PHASES_IN_STAGE = 10;
export const MOST_FIELDS = 15;
export const MOST_CHOICES = 30;
export const MOST_AUTOMATIONS = 50;
export const LONGEST_NAME = 40;
/** Of a choice, and of the status that a customer reads. */
export const LONGEST_LINE = 60;
export const MOST_LATE_HOURS = 2000;
export const MOST_DUE_HOURS = 720;

/** The pipe as it is edited: a copy in which nothing is missing. */
export function normalizePipe(config: Pick<PipeConfig, 'customPhases'> & Partial<PipeConfig>): PipeConfig {
  return structuredClone({
    ...config,
    moveTo: config.moveTo ?? {},
    lateAfterHours: config.lateAfterHours ?? {},
    removedPhases: config.removedPhases ?? [],
    automations: config.automations ?? [],
  });
}

/** The pipe as it is saved. */
export function cleanPipe(config: PipeConfig): PipeConfig {
  return {
    ...config,
    customPhases: config.customPhases.map((phase) => ({
      ...phase,
      label: phase.label.trim(),
      fields: phase.fields.map((field) => ({
        ...field,
        label: field.label.trim(),
        ...(field.type === 'select' ? { options: cleanChoices(field.options) } : undefined),
      })),
    })),
    automations: config.automations.map((rule) => ({ ...rule, customerText: rule.customerText?.trim() || null })),
  };
}

/** Without blanks around them, empty ones and repeats. */
export function cleanChoices(choices: readonly string[] = []): string[] {
  return [...new Set(choices.map((choice) => choice.trim()).filter(Boolean))];
}

/** A new id for an own phase ("cp_"), a field ("f_") or an automatic action ("au_"). */
export function makePipeId(prefix: 'cp_' | 'f_' | 'au_'): string {
  return prefix + Date.now().toString(36) + Math.random().toString(36).slice(2, 6);
}

/** Line breaks and tabs among them. */
export function hasControlCharacters(text: string): boolean {
  return [...text].some((character) => character < ' ' || character === '\u007f');
}
