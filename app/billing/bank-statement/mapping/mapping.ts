import type { StatementLine } from '#app/billing/bank-statement/records.ts';
import type { ReconcileStatus } from '#app/business/money/bank-transactions.ts';

/** What a person says about a line. */
export type Mapping = {
  state: ReconcileStatus;
  paymentId: string;
  vendorId: string;
  categoryId: string;
  note: string;
};

/** The body that records it. */
export type ReconcileRequest = {
  reconcileStatus: ReconcileStatus;
  matchedPaymentId?: string;
  matchedVendorId?: string;
  expenseCategoryId?: string;
  reviewNote?: string;
};

export function mappingOf({ state, payment, vendor, category, note }: StatementLine): Mapping {
  return {
    state,
    paymentId: payment?.id ?? '',
    vendorId: vendor?.id ?? '',
    categoryId: category?.id ?? '',
    note,
  };
}

/** A press on the heading of a section: it opens, or closes again, and the other one forgets its choice. */
export function toggleSection(mapping: Mapping, section: 'MATCHED_VENDOR' | 'MATCHED_EXPENSE'): Mapping {
  return {
    ...mapping,
    state: mapping.state === section ? 'UNMATCHED' : section,
    ...(section === 'MATCHED_VENDOR' ? { categoryId: '' } : { vendorId: '' }),
  };
}

/** The line belongs to nobody. */
export function setAside(mapping: Mapping, state: 'IGNORED' | 'MANUAL_REVIEW'): Mapping {
  return { ...mapping, state, vendorId: '', categoryId: '' };
}

export function reconcileRequest({ state, paymentId, vendorId, categoryId, note }: Mapping): ReconcileRequest {
  return {
    reconcileStatus: state,
    matchedPaymentId: paymentId || undefined,
    matchedVendorId: vendorId || undefined,
    expenseCategoryId: categoryId || undefined,
    reviewNote: note || undefined,
  };
}
