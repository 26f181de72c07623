import type { OrderListRow } from '#app/business/orders/orders.ts';
import type { Batch } from './batch.ts';
import type { DispatchOutcome, DispatchRequest } from './dispatch-request.ts';

/** What was handed over, as it was then: a receipt for the customer, and a label for the parcel. */
export type DispatchReceipt = Pick<DispatchRequest, 'courierCharges' | 'isCod' | 'dispatchType'> & {
  orders: readonly OrderListRow[];
  isCredit: boolean;
  codAmount: number;
  transportName: string;
  awbNumber: string;
  productPhoto: string;
};

/** What the service left out isn't on the receipt. */
export function writeReceipt({ orders }: Batch, sent: DispatchRequest, { skipped }: DispatchOutcome): DispatchReceipt {
  return {
    orders: orders.filter(({ orderNo }) => !skipped.some(({ orderNumber }) => orderNumber === orderNo)),
    courierCharges: sent.courierCharges,
    isCod: sent.isCod,
    isCredit: sent.isCredit ?? false,
    codAmount: sent.codAmount ?? 0,
    dispatchType: sent.dispatchType,
    transportName: sent.transportName ?? '',
    awbNumber: sent.awbNumber ?? '',
    productPhoto: sent.productPhoto ?? '',
  };
}
