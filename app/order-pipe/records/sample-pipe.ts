import { type CustomPhase, normalizePipe, type PipeAutomation, type PipeConfig, type PipeContext } from './pipe.ts';

/** For tests: a small pipe, with what each of them needs changed. */

export const phase = (id: string, parent: string, details: Partial<CustomPhase> = {}): CustomPhase => ({
  id,
  label: `Label of ${id}`,
  parent,
  fields: [],
  ownerRole: null,
  ...details,
});

export const rule = (id: string, phaseId: string, details: Partial<PipeAutomation> = {}): PipeAutomation => ({
  id,
  enabled: true,
  createdAt: '',
  event: 'enter',
  phaseId,
  action: 'notify',
  notify: 'OWNER',
  assigneeId: null,
  dueHours: null,
  customerText: null,
  ...details,
});

/** Three steps and an own stage in production: `cut` and `fold` in its own lane, `gloss` in that of `finish`. */
export const samplePipe = (details: Partial<PipeConfig> = {}): PipeConfig =>
  normalizePipe({
    customPhases: [
      phase('proof', 'PENDING_APPROVAL'),
      phase('cut', 'IN_PRODUCTION'),
      phase('fold', 'IN_PRODUCTION'),
      phase('finish', 'IN_PRODUCTION', { main: true }),
      phase('gloss', 'IN_PRODUCTION'),
    ],
    ...details,
  });

export const sampleContext = (details: Partial<PipeContext> = {}): PipeContext => ({
  stageLabels: {
    PENDING_APPROVAL: 'Pending Approval',
    APPROVED: 'Approved',
    IN_PRODUCTION: 'In Production',
    PENDING_DISPATCH_APPROVAL: 'Pending Dispatch Approval',
    DELIVERED: 'Delivered',
    CANCELLED: 'Cancelled',
  },
  counts: {},
  savedStepIds: [],
  endStages: ['DELIVERED', 'CANCELLED'],
  ...details,
});
