import { accountsForMethod } from '#app/business/money/payment-accounts.ts';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import type { DispatchType, PaymentMethod, TransportChargesType } from '#app/business/orders/vocabularies.ts';
import { type Batch, bookedCourierCharge } from './batch.ts';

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
  /** None until somebody chooses one, or how it was paid: see `accountOf`. */
  paymentAccountId?: string;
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
  paymentReference: '',
  notes: '',
  carrier: '',
};

/** The form with the batch that it was last open for. */
export type Draft = {
  form: DispatchForm;
  batch: Batch;
  /** Its batch is at accounts: only the habits in it still count. */
  isSent: boolean;
  /** "Cancel" has decided about it. It stands there as it was when the same orders are opened again. */
  isSetAside?: boolean;
};

/**
 * The draft for the batch that is open; the same object while nothing changes. After "Cancel" the form of the same
 * orders stands as it was. All others only take over what is a habit and not a fact. The newest of `kept` stands first.
 */
export function draftFor(kept: readonly Draft[], batch: Batch): Draft {
  const open = kept.find((draft) => draft.batch === batch);
  if (open) return open;
  const form = kept.find((draft) => isUnsentFor(draft, batch))?.form ?? startForm(kept[0], batch);
  return { batch, isSent: false, form };
}

/**
 * The account that a prepaid batch was paid into. While anything is owed the service books all of it there, so only the
 * person can name it. Where nothing is, the first one that fits the method will do.
 */
export function accountOf(
  { paymentMethod, paymentAccountId: chosen }: Pick<DispatchForm, 'paymentMethod' | 'paymentAccountId'>,
  { orders }: Batch,
  accounts: readonly PaymentAccount[],
): string {
  if (chosen !== undefined) return accounts.some(({ id }) => id === chosen) ? chosen : '';
  return orders.some(({ balanceDue }) => balanceDue > 0)
    ? ''
    : (accountsForMethod(accounts, paymentMethod)[0]?.id ?? '');
}

/** Whether a batch that isn't at accounts yet, nor set aside, holds anything but habits and what fills itself in. */
export function isBegun({ form, isSent, isSetAside = false }: Draft): boolean {
  const { courierCharges, isCod, paymentAccountId } = form;
  const untouched = { ...habitsOf(form), courierCharges, isCod, paymentAccountId };
  return (
    !isSent &&
    !isSetAside &&
    (Object.keys(untouched) as (keyof DispatchForm)[]).some((name) => form[name] !== untouched[name])
  );
}

/** The drafts with that of the open batch first, in the place of an earlier one for the same orders. */
export function keepDraft(kept: readonly Draft[], draft: Draft): readonly Draft[] {
  if (kept[0] === draft) return kept;
  return [draft, ...kept.filter((other) => other.batch !== draft.batch && !isUnsentFor(other, draft.batch))];
}

/** After "Cancel". */
export function setAside(kept: readonly Draft[], batch: Batch): readonly Draft[] {
  return kept.map((draft) => (draft.batch === batch ? { ...draft, isSetAside: true } : draft));
}

/** After a batch has gone to accounts. Its photos are large, and not needed again. */
export function markSent(kept: readonly Draft[], batch: Batch): readonly Draft[] {
  return kept
    .filter((draft) => draft.batch === batch || !draft.isSent)
    .map((draft) => (draft.batch === batch ? { ...draft, isSent: true, form: habitsOf(draft.form) } : draft));
}

function startForm(latest: Draft | undefined, batch: Batch): DispatchForm {
  const { charge, isCod } = bookedCourierCharge(batch);
  return {
    ...habitsOf(latest?.form ?? EMPTY_FORM),
    isCod,
    courierCharges: charge > 0 ? String(charge) : '',
  };
}

function habitsOf({ dispatchType, paymentMethod, carrier }: DispatchForm): DispatchForm {
  return { ...EMPTY_FORM, dispatchType, paymentMethod, carrier };
}

function isUnsentFor({ batch: { orderIds }, isSent }: Draft, batch: Batch): boolean {
  return !isSent && orderIds.length === batch.orderIds.length && orderIds.every((id) => batch.orderIds.includes(id));
}
