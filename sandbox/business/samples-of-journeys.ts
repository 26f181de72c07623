/*
 * Reconstructs an order's log from its present status, its age and its payments, as one list from
 * oldest to newest.
 */
import { instant } from '#sandbox/sample-times.ts';
import type { StoredLogEntry, StoredPayment } from './records.ts';

/**
 * The order matters: a status has all those before it behind it.
 */
const ROAD = [
  'PENDING_APPROVAL',
  'APPROVED',
  'IN_PRODUCTION',
  'READY_FOR_DISPATCH',
  'PENDING_DISPATCH_APPROVAL',
  'DISPATCHED',
  'DELIVERED',
];

type Lived = { id: string; status: string; daysAgo: number; payments: StoredPayment[] };

/** What an order of this status has behind it: its steps and its payments. */
export function sampleJourney({ id, status, daysAgo, payments }: Lived): StoredLogEntry[] {
  // PARTIALLY_DISPATCHED follows the first five steps; any other status off the road follows the
  // first two.
  const steps = ROAD.includes(status)
    ? ROAD.slice(0, ROAD.indexOf(status) + 1)
    : [...ROAD.slice(0, status === 'PARTIALLY_DISPATCHED' ? ROAD.indexOf('DISPATCHED') : 2), status];
  // Steps are a day apart but stop at today, where the rising hour still keeps them in order:
  // begun yesterday at 10, then today at 11 and 12.
  const entries: Omit<StoredLogEntry, 'id'>[] = [
    ...steps.map((toStatus, index) => ({
      ...(index > 0 ? { fromStatus: steps[index - 1] } : {}),
      toStatus,
      changedBy: index === 0 ? 'Ritu Sharma' : 'Joseph Dsouza',
      changedAt: instant(Math.max(0, daysAgo - index), 10 + index),
    })),
    ...payments.map(({ amount, method, createdAt }) => ({
      toStatus: 'PENDING_APPROVAL',
      changedBy: 'Ritu Sharma',
      changedAt: createdAt,
      metadata: { eventType: 'PAYMENT_RECORDED', amount, method },
    })),
  ];
  return entries
    .sort((a, b) => a.changedAt.localeCompare(b.changedAt))
    .map((entry, index) => ({ id: `${id}-log-${index + 1}`, ...entry }));
}
