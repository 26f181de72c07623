import type { DispatchType, PaymentMethod, TransportChargesType } from '#app/business/orders/vocabularies.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import type { Problem } from '#app/orders/change-form/change-form.tsx';
import type { Batch, BatchSums } from './batch.ts';
import type { DispatchForm } from './dispatch-form.ts';

/** What accounts is asked to let go: the body of POST /orders/submit-dispatch-batch. */
export type DispatchRequest = {
  orderIds: readonly string[];
  itemIdsByOrder: Record<string, string[]>;
  courierCharges: number;
  isCod: boolean;
  codAmount?: number;
  /** Nothing is paid now; the balance stays open. */
  isCredit?: true;
  /** How a prepaid batch was paid. */
  paymentMethod?: PaymentMethod;
  paymentAccountId?: string;
  paymentReference?: string;
  notes?: string;
  dispatchType: DispatchType;
  /** The courier's name, or the transport company's. */
  transportName?: string;
  lrNumber?: string;
  transportChargesType?: TransportChargesType;
  transportBy?: string;
  awbNumber?: string;
  courierBy?: string;
  deliveryBoyName?: string;
  collectedByName?: string;
  collectedByPhone?: string;
  /** Data URLs. The bill may be a PDF. */
  productPhoto?: string;
  billPhoto?: string;
};

/** How many orders are at accounts now, and which the service left out. */
export type DispatchOutcome = { processedOrders: number; skipped: { orderNumber: string; reason: string }[] };

type Chosen = {
  batch: Batch;
  /** The items that leave now, by order. */
  itemIdsByOrder: Record<string, string[]>;
  form: DispatchForm;
  /** Lets goods leave on credit. */
  ownerRights: boolean;
};

export function isOnCredit({ form, ownerRights }: Pick<Chosen, 'form' | 'ownerRights'>): boolean {
  return ownerRights && !form.isCod && form.isCredit;
}

/** What is still missing; null for nothing. */
export function findProblem(chosen: Chosen): Problem | null {
  const { batch, itemIdsByOrder, form } = chosen;
  if (form.dispatchType === 'COURIER' && readNumber(form.courierCharges) === null) {
    return { message: 'Enter courier charges', entry: 'courier-charges' };
  }
  if (!form.isCod && !isOnCredit(chosen) && !form.paymentAccountId) {
    return { message: 'Select payment account', entry: 'payment-account' };
  }
  if (batch.orderIds.some((id) => !itemIdsByOrder[id]?.length)) {
    return {
      message:
        "At least one item must stay checked per order — untick the order itself if you don't want to submit it at all.",
    };
  }
  return null;
}

/** Fields that were filled in for another way of dispatch are sent too. */
export function writeRequest(chosen: Chosen, { courierCharge, suggestedCod }: BatchSums): DispatchRequest {
  const { batch, itemIdsByOrder, form } = chosen;
  const isCredit = isOnCredit(chosen);
  const isPrepaid = !form.isCod && !isCredit;
  return {
    orderIds: batch.orderIds,
    itemIdsByOrder,
    courierCharges: courierCharge,
    isCod: form.isCod,
    codAmount: form.isCod ? (readNumber(form.codAmount) ?? suggestedCod) : undefined,
    isCredit: isCredit || undefined,
    paymentMethod: isPrepaid ? form.paymentMethod : undefined,
    paymentAccountId: isPrepaid ? form.paymentAccountId : undefined,
    paymentReference: form.paymentReference || undefined,
    notes: form.notes || undefined,
    dispatchType: form.dispatchType,
    transportName: form.transportName || undefined,
    lrNumber: form.lrNumber || undefined,
    transportChargesType: form.transportChargesType,
    transportBy: form.transportBy || undefined,
    awbNumber: form.awbNumber || undefined,
    courierBy: form.courierBy || undefined,
    deliveryBoyName: form.deliveryBoyName || undefined,
    collectedByName: form.collectedByName || undefined,
    collectedByPhone: form.collectedByPhone || undefined,
    productPhoto: form.productPhoto || undefined,
    billPhoto: form.billPhoto || undefined,
  };
}

/** Without a count, or without an answer that can be read, all that were sent are taken. */
export function readOutcome(answer: Partial<DispatchOutcome> | null, sentCount: number): DispatchOutcome {
  return {
    processedOrders: readAmount(answer?.processedOrders) ?? sentCount,
    skipped: readRecords(answer?.skipped).map(({ orderNumber, reason }) => ({
      orderNumber: readText(orderNumber),
      reason: readText(reason),
    })),
  };
}

/** The courier collects one sum for the whole batch, and the service doesn't reckon it anew for what it leaves out. */
export function codNote({ isCod, codAmount }: DispatchRequest, { skipped }: DispatchOutcome): string {
  if (!isCod || skipped.length === 0) return '';
  const left = skipped.length > 1 ? 'orders' : 'order';
  return `The COD of ${formatMoney(codAmount)} was reckoned with the skipped ${left}.`;
}

/** What the person is told of a batch that wasn't taken whole; an empty text for one that was. */
export function outcomeMessage(outcome: DispatchOutcome, sent: DispatchRequest): string {
  const { processedOrders, skipped } = outcome;
  const lines = skipped.map(({ orderNumber, reason }) => `#${orderNumber}: ${reason}`).join('\n');
  if (processedOrders === 0) {
    return `⚠️ No orders were submitted.\n\n${lines || 'Each order needs every item marked Ready for Dispatch before it can be submitted.'}`;
  }
  if (!lines) return '';
  return [`Submitted ${processedOrders} order(s). Skipped:`, lines, codNote(sent, outcome)]
    .filter(Boolean)
    .join('\n\n');
}
