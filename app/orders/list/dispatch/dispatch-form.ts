import type { PaymentAccount } from '#app/business/orders/orders.ts';
import type { DispatchType, PaymentMethod, TransportChargesType } from '#app/business/orders/vocabularies.ts';
import { advanceCourierCharge, type Batch } from './batch.ts';

/** What is typed and chosen for a batch. Amounts are texts as typed, files are data URLs. */
export type DispatchForm = {
  dispatchType: DispatchType;
  courierCharges: string;
  transportName: string;
  awbNumber: string;
  courierBy: string;
  lrNumber: string;
  transportChargesType: TransportChargesType;
  transportBy: string;
  deliveryBoyName: string;
  collectedByName: string;
  collectedByPhone: string;
  productPhoto: string;
  billPhoto: string;
  isCod: boolean;
  /** Empty stands for the suggested amount. */
  codAmount: string;
  isCredit: boolean;
  paymentMethod: PaymentMethod;
  paymentAccountId: string;
  paymentReference: string;
  notes: string;
  /** Whose rates are asked for; empty is the service's own choice. It isn't sent with the request. */
  carrier: string;
};

const EMPTY_FORM: DispatchForm = {
  dispatchType: 'COURIER',
  courierCharges: '',
  transportName: '',
  awbNumber: '',
  courierBy: '',
  lrNumber: '',
  transportChargesType: 'TOPAY',
  transportBy: '',
  deliveryBoyName: '',
  collectedByName: '',
  collectedByPhone: '',
  productPhoto: '',
  billPhoto: '',
  isCod: false,
  codAmount: '',
  isCredit: false,
  paymentMethod: 'CASH',
  paymentAccountId: '',
  paymentReference: '',
  notes: '',
  carrier: '',
};

/** The form with the batch that it was last open for. */
export type Draft = {
  form: DispatchForm;
  batch: Batch;
  /** Its batch is at accounts. */
  isSent: boolean;
  accounts: readonly PaymentAccount[];
};

/**
 * The draft for the batch that is open; the same object while nothing changes. After "Cancel" a customer's form stands
 * as it was. Another customer, and the next parcel, only take over what is a habit and not a fact.
 */
export function draftFor(kept: Draft | null, batch: Batch, accounts: readonly PaymentAccount[]): Draft {
  if (kept?.batch === batch) {
    if (kept.accounts === accounts) return kept;
    // They were loaded anew. What money is booked to doesn't change under the person's eyes.
    const paymentAccountId = kept.form.paymentAccountId || firstOf(accounts);
    return { ...kept, accounts, form: { ...kept.form, paymentAccountId } };
  }
  const form = startForm(kept, batch);
  const isKnownAccount = accounts.some(({ id }) => id === form.paymentAccountId);
  return {
    batch,
    accounts,
    isSent: false,
    form: { ...form, paymentAccountId: isKnownAccount ? form.paymentAccountId : firstOf(accounts) },
  };
}

function startForm(kept: Draft | null, batch: Batch): DispatchForm {
  if (!kept) return { ...EMPTY_FORM, ...aboutParcel(batch, EMPTY_FORM) };
  if (kept.isSent || kept.batch.orders[0]?.customerName !== batch.orders[0]?.customerName) {
    const { dispatchType, paymentMethod, paymentAccountId, carrier } = kept.form;
    return { ...EMPTY_FORM, dispatchType, paymentMethod, paymentAccountId, carrier, ...aboutParcel(batch, EMPTY_FORM) };
  }
  return holdsSameOrders(kept.batch, batch) ? kept.form : { ...kept.form, ...aboutParcel(batch, kept.form) };
}

/** What is only true of one parcel. */
function aboutParcel(batch: Batch, { isCod }: DispatchForm): Partial<DispatchForm> {
  const advance = advanceCourierCharge(batch);
  return { productPhoto: '', billPhoto: '', courierCharges: advance > 0 && !isCod ? String(advance) : '' };
}

function holdsSameOrders(a: Batch, b: Batch): boolean {
  return a.orderIds.length === b.orderIds.length && a.orderIds.every((id) => b.orderIds.includes(id));
}

function firstOf(accounts: readonly PaymentAccount[]): string {
  return accounts[0]?.id ?? '';
}
