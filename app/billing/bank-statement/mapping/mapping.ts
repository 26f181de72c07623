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

/**
 * What is said here, laid over what the line says by now. `replaces` tells that this puts another mapping in the place of
 * one that was made since the line was opened.
 */
export function layMapping(
  mapping: Mapping,
  opened: Mapping,
  latest: Mapping,
): { mapping: Mapping; replaces: boolean } {
  const isMapped = matchOf(mapping) !== matchOf(opened);
  const { paymentId } = latest;
  const match = isMapped ? { ...mapping, paymentId } : latest;
  return {
    mapping: { ...match, note: mapping.note === opened.note ? latest.note : mapping.note },
    replaces: matchOf(latest) !== matchOf(opened) && matchOf(latest) !== matchOf(match),
  };
}

function matchOf({ state, vendorId, categoryId }: Mapping): string {
  return [state, vendorId, categoryId].join(' ');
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
