import { instant } from '#sandbox/sample-times.ts';
import type { StoredLogEntry } from './records.ts';
import type { Plan } from './samples-of-orders.ts';

const PAID = { isCod: false, codAmount: undefined, courierCharges: 0, transportName: undefined, notes: undefined };
const COD = { ...PAID, isCod: true };

const IN_FULL: Plan['paid'] = [{ share: 1, verified: true }];

/** The plain orders whose ready items accounts lets go, one for each way in which goods leave; by their numbers. */
export const AT_DISPATCH: Record<string, Partial<Plan>> = {
  'QV-2120': {
    notes: 'The shop is closed on Thursdays.\nCall before you send it.',
    request: { ...COD, dispatchType: 'COURIER', codAmount: 5925, courierCharges: 180 },
  },
  // Its customer lives where the courier knows no city.
  'QV-2119': { paid: IN_FULL, request: { ...PAID, dispatchType: 'COURIER', courierCharges: 95 } },
  // A sample kit goes without a request, so that nobody has named its courier's charge yet.
  'QV-2118': {
    isSample: true,
    samplePaymentType: 'COD',
    lines: [
      {
        product: 4,
        quantity: 500,
        unitPrice: 0,
        offerLocked: true,
        dispatchStatus: 'APPROVED',
        dispatchLocked: true,
      },
    ],
  },
  'QV-2117': { paid: IN_FULL, request: { ...PAID, dispatchType: 'TRANSPORT' } },
  'QV-2116': { request: { ...PAID, dispatchType: 'BY_HAND', isCredit: true } },
  'QV-2115': { paid: IN_FULL, request: { ...PAID, dispatchType: 'SELF_COLLECTED' } },
  // Accounts has yet to let this one go.
  'QV-2113': { paid: IN_FULL },
  // A part of it has left before.
  'QV-2111': { request: { ...COD, dispatchType: 'COURIER', codAmount: 1960, courierCharges: 120 } },
};

/** How accounts let an order go, at the end of its journey. */
export function approvedRequest(orderId: string, daysAgo: number): StoredLogEntry[] {
  const at = (hour: number) => instant(Math.max(0, daysAgo - 4), hour);
  return [
    {
      id: `${orderId}-log-request`,
      fromStatus: 'READY_FOR_DISPATCH',
      toStatus: 'PENDING_DISPATCH_APPROVAL',
      changedBy: 'Ritu Sharma',
      changedAt: at(14),
    },
    {
      id: `${orderId}-log-approval`,
      fromStatus: 'PENDING_DISPATCH_APPROVAL',
      toStatus: 'READY_FOR_DISPATCH',
      changedBy: 'Joseph Dsouza',
      changedAt: at(15),
    },
  ];
}
