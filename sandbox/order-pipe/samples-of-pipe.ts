/*
 * Declares what the pipe stores and builds the data it starts with. Each order is first placed by
 * its status, and IN_STEPS then moves chosen ones into own steps. The step and field ids there
 * must match those in sampleConfig, or the order falls back to its stage and its answers are not
 * found. Places take their entry id from lastStatusChange, which the later passes use too, so the
 * first pass leaves the samples where they are.
 */
import type { PipeAutomationLogEntry, PipeCard } from '#app/order-pipe/records/board.ts';
import type { CustomPhase, PipeAutomation, PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredLogEntry, StoredOrder } from '#sandbox/business/records.ts';
import { instant } from '#sandbox/sample-times.ts';
import { sampleUser } from '#sandbox/users.ts';
import { stageOfOrder } from './stages.ts';

/** The pipe as the service keeps it, with where the orders stand in it. */
export type StoredPipe = {
  /** The newest, which is in use, first. */
  versions: { savedAt: string; savedBy: { id: string; fullName: string }; config: PipeConfig }[];
  /** By the id of the order. */
  places: Map<string, Place>;
  /** By the ids of order and phase, "order-1 cp_film", and then of the field. */
  answers: Map<string, Record<string, string>>;
  /** What the automatic actions did, the newest first. */
  log: PipeAutomationLogEntry[];
};

/**
 * One stay of an order in one phase. A new arrival replaces the whole object; during the stay only
 * warned grows.
 */
export type Place = {
  /**
   * Either the key of a stage or the id of an own step.
   */
  phaseId: string;
  /**
   * Start of the wait, from which lateness is counted and by which cards are sorted.
   */
  since: string;
  /** The entry of the order's journey that put it into its stage. Another one takes it out of its step. */
  entryId?: string;
  /**
   * Carried along by ordinary moves, and gone once a status change places the order anew.
   */
  decision?: PipeCard['decision'];
  /** The late actions that have run for it. */
  warned: string[];
};

export function samplePipe(): StoredPipe {
  // Only ids, numbers and times are taken from these orders, so their ids must equal those of the
  // orders in the store.
  const { orders } = sampleBusiness();
  const places = orders.flatMap((order): [string, Place][] => {
    const stage = stageOfOrder(order);
    const entry = lastStatusChange(order);
    // An order whose log has no status change counts from its order date.
    const since = entry?.changedAt ?? order.orderDate;
    if (!stage) return [];
    // Listing au_late as done keeps orders that are already past their 96 hours from setting off
    // notifications on the first pass. The spread comes last, so a step's phase, since and
    // decision win, while the entry id still comes from the log.
    return [
      [order.id, { phaseId: stage, since, entryId: entry?.id, warned: ['au_late'], ...IN_STEPS[order.orderNo]?.place }],
    ];
  });
  return {
    versions: [
      { savedAt: instant(3, 15), savedBy: sampleUser('ivander'), config: sampleConfig() },
      { savedAt: instant(20, 11), savedBy: sampleUser('asha'), config: firstConfig() },
    ],
    places: new Map(places),
    answers: new Map(
      orders.flatMap(({ id, orderNo }) => {
        // IN_STEPS goes by order number but answers are stored by order id, so the key is put
        // together here. Orders without answers get no entry.
        const { place, answers } = IN_STEPS[orderNo] ?? {};
        return place && answers ? [[`${id} ${place.phaseId}`, answers]] : [];
      }),
    ),
    log: [
      logged(
        1,
        "QV-2131: When an order arrives in Lamination, tell the order's salesperson",
        '1 person',
        instant(1, 12),
      ),
      logged(2, 'QV-2127: When an order waits too long in In Production, tell Admins', '5 people', instant(2, 9)),
    ],
  };
}

/**
 * Reads the log as oldest first and takes the last entry that really changed the status. Entries
 * with metadata are passed over: after A to B, B to B, and B to C with metadata, the result is A
 * to B. Without a match it is undefined.
 */
export function lastStatusChange({ log }: StoredOrder): StoredLogEntry | undefined {
  return log.findLast(({ fromStatus, toStatus, metadata }) => !metadata && fromStatus !== toStatus);
}

const logged = (number: number, summary: string, notified: string, createdAt: string): PipeAutomationLogEntry => ({
  id: `pipe-log-${number}`,
  summary,
  createdAt,
  notified,
});

/**
 * Details override the defaults. With no owner given, the teams of the parent stage work the step.
 */
const phase = (id: string, label: string, parent: string, details: Partial<CustomPhase> = {}): CustomPhase => ({
  id,
  label,
  parent,
  fields: [],
  ownerRole: null,
  ...details,
});

/**
 * Unless told otherwise, an action is on, runs on arrival and notifies the phase's owners. The
 * notify value has no effect with other actions, as isTold looks at the action first.
 */
const rule = (id: string, phaseId: string, details: Partial<PipeAutomation>): PipeAutomation => ({
  id,
  enabled: true,
  createdAt: instant(3, 15),
  event: 'enter',
  phaseId,
  action: 'notify',
  notify: 'OWNER',
  assigneeId: null,
  dueHours: null,
  customerText: null,
  ...details,
});

/**
 * Both sample versions hold this same object, so changing it in place would alter the older
 * version too. Its required date keeps an order in the step until it is filled in.
 */
const PROOF = phase('cp_proof', 'Customer Proof', 'APPROVED', {
  ownerRole: 'SALES_AGENT',
  fields: [{ id: 'f_sent', label: 'Proof sent on', type: 'date', required: true }],
});

/** What the business began with. */
function firstConfig(): PipeConfig {
  // The way back to APPROVED has to be listed as well; otherwise only a status change could take
  // an order out of the proof step.
  return {
    customPhases: [PROOF],
    moveTo: { APPROVED: ['cp_proof'], cp_proof: ['APPROVED'] },
    lateAfterHours: {},
    removedPhases: [],
    automations: [],
  };
}

/** Steps on the floor, and a stage that production approves before the parcels are packed. */
function sampleConfig(): PipeConfig {
  // Packing can be reached only from cp_check, so no order is moved there without a decision.
  // Phases missing from lateAfterHours, such as cp_binding, never become late. The hours for
  // cp_film have no late action, so they only mark its cards.
  return {
    customPhases: [
      PROOF,
      phase('cp_film', 'Lamination', 'IN_PRODUCTION', {
        ownerRole: 'INHOUSE',
        fields: [
          { id: 'f_film', label: 'Film', type: 'select', required: true, options: ['Matt', 'Gloss', 'Soft touch'] },
          { id: 'f_sheets', label: 'Sheets', type: 'number', required: false },
          { id: 'f_notes', label: 'Notes', type: 'textarea', required: false },
        ],
      }),
      phase('cp_binding', 'Binding', 'IN_PRODUCTION'),
      phase('cp_check', 'Quality Check', 'IN_PRODUCTION', {
        main: true,
        approvalRole: 'PRODUCTION',
        fields: [{ id: 'f_plate', label: 'Plate number', type: 'text', required: true }],
      }),
      phase('cp_packing', 'Packing', 'IN_PRODUCTION', { ownerRole: 'DISPATCH' }),
    ],
    moveTo: {
      APPROVED: ['cp_proof'],
      cp_proof: ['APPROVED'],
      IN_PRODUCTION: ['cp_film', 'cp_binding', 'cp_check'],
      cp_film: ['IN_PRODUCTION', 'cp_binding', 'cp_check'],
      cp_binding: ['cp_film', 'cp_check'],
      cp_check: ['cp_binding', 'cp_packing'],
      cp_packing: ['cp_check'],
    },
    lateAfterHours: { PENDING_APPROVAL: 48, cp_film: 48, IN_PRODUCTION: 96, DISPATCH_APPROVED: 24 },
    removedPhases: [],
    automations: [
      rule('au_film', 'cp_film', { action: 'notify_salesperson' }),
      rule('au_late', 'IN_PRODUCTION', { event: 'late', notify: 'ADMIN' }),
      rule('au_packed', 'cp_packing', { action: 'whatsapp', customerText: 'Packed' }),
      rule('au_check', 'cp_check', { action: 'task', assigneeId: sampleUser('gurpreet').id, dueHours: 4 }),
    ],
  };
}

/** The orders that stand in own steps, by their numbers. */
const IN_STEPS: Record<string, { place: Partial<Place> & { phaseId: string }; answers?: Record<string, string> }> = {
  'QV-2141': { place: { phaseId: 'cp_proof', since: instant(1, 11) } },
  'QV-2133': { place: { phaseId: 'cp_film', since: instant(0, 9) } },
  'QV-2131': { place: { phaseId: 'cp_film', since: instant(3, 12) }, answers: { f_film: 'Gloss', f_sheets: '240' } },
  'QV-2130': {
    place: {
      phaseId: 'cp_binding',
      since: instant(1, 16),
      decision: { kind: 'SENT_BACK', fromLabel: 'Quality Check', by: 'Gurpreet Singh', note: 'Two pages are swapped' },
    },
  },
  'QV-2126': { place: { phaseId: 'cp_check', since: instant(1, 14) }, answers: { f_plate: 'P-118' } },
  'QV-2125': { place: { phaseId: 'cp_check', since: instant(0, 10) } },
  'QV-2124': {
    place: {
      phaseId: 'cp_packing',
      since: instant(0, 9),
      decision: { kind: 'APPROVED', fromLabel: 'Quality Check', by: 'Gurpreet Singh' },
    },
  },
};
