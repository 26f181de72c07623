import type { StoredDispatchRequest } from './records.ts';
import type { Line, Plan } from './samples-of-orders.ts';

const RITU = 'user-3';
const NEHA = 'user-10';

/** Items that accounts lets go. */
const approved = (...lines: Line[]): Line[] =>
  lines.map((line) => ({
    productionCategory: 'INHOUSE',
    itemProductionStage: 'READY_FOR_DISPATCH',
    dispatchStatus: 'APPROVED',
    dispatchLocked: true,
    ...line,
  }));

const request = (details: Partial<StoredDispatchRequest>): Partial<StoredDispatchRequest> => ({
  isCod: false,
  codAmount: undefined,
  courierCharges: 0,
  notes: undefined,
  transportName: undefined,
  ...details,
});

/** Orders at the dispatch desk, one for each way in which goods leave. */
export const DISPATCH_PLANS: Plan[] = [
  {
    orderNo: 'QV-2157',
    status: 'READY_FOR_DISPATCH',
    daysAgo: 8,
    customer: 12,
    salesAgentId: RITU,
    notes: 'The shop is closed on Thursdays.\nCall before you send it.',
    lines: approved(
      { product: 1, quantity: 5000, unitPrice: 0.9 },
      { product: 4, quantity: 1000, unitPrice: 1.6 },
      { product: 6, quantity: 2000, unitPrice: 2.7 },
    ),
    paid: [{ share: 0.5, verified: true }],
    request: request({ dispatchType: 'COURIER', isCod: true, codAmount: 5750, courierCharges: 180 }),
  },
  {
    // Its customer lives where the courier knows no city.
    orderNo: 'QV-2156',
    status: 'READY_FOR_DISPATCH',
    daysAgo: 6,
    customer: 17,
    salesAgentId: NEHA,
    lines: approved({ product: 2, quantity: 2000, unitPrice: 0.98 }),
    paid: [{ share: 1, verified: true }],
    request: request({ dispatchType: 'COURIER', courierCharges: 95 }),
  },
  {
    // A part of it has left before.
    orderNo: 'QV-2155',
    status: 'PARTIALLY_DISPATCHED',
    daysAgo: 5,
    customer: 3,
    salesAgentId: RITU,
    lines: [
      ...approved({ product: 1, quantity: 2000, unitPrice: 1.1 }, { product: 4, quantity: 1000, unitPrice: 1.5 }),
      {
        product: 2,
        quantity: 1000,
        unitPrice: 1.2,
        itemProductionStage: 'READY_FOR_DISPATCH',
        dispatchStatus: 'DISPATCHED',
        dispatchLocked: true,
      },
    ],
    paid: [{ share: 0.6, verified: true }],
    request: request({ dispatchType: 'COURIER', isCod: true, codAmount: 1960, courierCharges: 120 }),
  },
  {
    orderNo: 'QV-2154',
    status: 'READY_FOR_DISPATCH',
    daysAgo: 4,
    customer: 15,
    salesAgentId: NEHA,
    lines: approved({ product: 3, quantity: 900, unitPrice: 16 }),
    paid: [{ share: 1, verified: true }],
    request: request({ dispatchType: 'TRANSPORT' }),
  },
  {
    orderNo: 'QV-2153',
    status: 'READY_FOR_DISPATCH',
    daysAgo: 2,
    customer: 13,
    salesAgentId: RITU,
    lines: approved({ product: 1, quantity: 1000, unitPrice: 1.15 }),
    request: request({ dispatchType: 'BY_HAND', isCredit: true }),
  },
  {
    orderNo: 'QV-2152',
    status: 'READY_FOR_DISPATCH',
    daysAgo: 1,
    customer: 1,
    lines: approved({ product: 4, quantity: 500, unitPrice: 2.4 }),
    paid: [{ share: 1, verified: true }],
    request: request({ dispatchType: 'SELF_COLLECTED' }),
  },
  {
    orderNo: 'QV-2151',
    status: 'READY_FOR_DISPATCH',
    daysAgo: 0,
    customer: 20,
    salesAgentId: NEHA,
    isSample: true,
    samplePaymentType: 'COD',
    lines: approved({ product: 8, quantity: 1, unitPrice: 0, offerLocked: true }),
    request: request({ dispatchType: 'COURIER' }),
  },
];
