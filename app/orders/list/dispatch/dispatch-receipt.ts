import type { OrderListRow } from '#app/business/orders/orders.ts';
import type { Batch } from './batch.ts';
import { codNote, type DispatchOutcome, type DispatchRequest } from './dispatch-request.ts';

/** What was handed over, as it was then: a receipt for the customer, and a label for the parcel. */
export type DispatchReceipt = Pick<DispatchRequest, 'courierCharges' | 'isCod' | 'dispatchType'> & {
  orders: readonly OrderListRow[];
  isCredit: boolean;
  codAmount: number;
  /** What has to be known of that amount. */
  codNote: string;
  transportName: string;
  awbNumber: string;
  productPhoto: string;
};

/** What the service left out isn't on the receipt. */
export function writeReceipt({ orders }: Batch, sent: DispatchRequest, outcome: DispatchOutcome): DispatchReceipt {
  return {
    orders: orders.filter(({ orderNo }) => !outcome.skipped.some(({ orderNumber }) => orderNumber === orderNo)),
    courierCharges: sent.courierCharges,
    isCod: sent.isCod,
    isCredit: sent.isCredit ?? false,
    codAmount: sent.codAmount ?? 0,
    codNote: codNote(sent, outcome),
    dispatchType: sent.dispatchType,
    transportName: sent.transportName ?? '',
    awbNumber: sent.awbNumber ?? '',
    productPhoto: sent.productPhoto ?? '',
  };
}
