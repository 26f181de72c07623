import { localMinute } from '#app/business/calls/callback-time.ts';
import type {
  DeskThen,
  DialerLiveCall,
  DialerLiveState,
  DialerOutcome,
  DialerPastCall,
  NamedReplyProduct,
  NotInterestedReason,
} from '#app/business/calls/dialer.ts';
import { EMPTY_PRODUCT_ROW, type ReplyProductRow } from '#app/business/calls/replies.ts';
import { readAmount, readPlain, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';

/** The customer's reply as it is typed at the desk. */
export type DeskForm = {
  outcome: DialerOutcome | '';
  reason: NotInterestedReason | '';
  /** Never empty. */
  rows: readonly ReplyProductRow[];
  note: string;
  /** As its box writes it. */
  callbackAt: string;
};

export type DeskState = {
  /** None hides the panel. */
  call: DialerLiveCall | null;
  /** The phone no longer reports the call, which stays for the reply that was begun. Only the phone could save that. */
  isGone: boolean;
  isMinimized: boolean;
  form: DeskForm;
  /** "Change answer" was pressed: the form stands in place of the saved reply. */
  isEditing: boolean;
  saving: DeskThen | null;
  /** The phone was asked to end this call. */
  isEnding: boolean;
  error: string;
  rateListId: string;
  /** The rate list whose text was copied last. */
  copiedListId: string;
};

export const EMPTY_FORM: DeskForm = { outcome: '', reason: '', rows: [EMPTY_PRODUCT_ROW], note: '', callbackAt: '' };

export const EMPTY_DESK: DeskState = {
  call: null,
  isGone: false,
  isMinimized: false,
  form: EMPTY_FORM,
  isEditing: false,
  saving: null,
  isEnding: false,
  error: '',
  rateListId: '',
  copiedListId: '',
};

/** Tells one call from the next, also to the same number. */
export function callKey(call: DialerLiveCall | null): string {
  return call ? `${call.phone}|${call.lockedAt}` : '';
}

/** What the service tells of the call. Only another call clears what was typed, and opens the panel. */
export function receiveCall(desk: DeskState, call: DialerLiveCall | null): DeskState {
  // Android ends an app also in the midst of a call. A reply that is on its way may have been all that the phone awaited.
  if (!call && hasUnsavedReply(desk)) return { ...desk, isGone: desk.saving === null };
  return callKey(call) === callKey(desk.call) ? { ...desk, call, isGone: false } : { ...EMPTY_DESK, call };
}

/** The saved reply, to be changed. */
export function formOf({ outcome, notInterestedReason, note, callbackAt, products }: SavedReply): DeskForm {
  const rows = (products ?? []).map(({ productId, quantity, rate }) => ({
    productId,
    quantity: readText(quantity),
    rate: readText(rate),
  }));
  return {
    outcome,
    reason: notInterestedReason ?? '',
    rows: rows.length > 0 ? rows : EMPTY_FORM.rows,
    note: note ?? '',
    callbackAt: callbackAt ? localMinute(callbackAt) : '',
  };
}

/** Whether the form holds more than it began with, and the phone doesn't know it. */
export function hasUnsavedReply({ call, form, isEditing }: DeskState): boolean {
  const saved = call?.deskResponse;
  if (saved && !isEditing) return false;
  return isChanged(saved ? formOf(saved) : EMPTY_FORM, form);
}

export type SavedReply = NonNullable<DialerLiveCall['deskResponse']>;

export function isInProgress({ liveState }: DialerLiveCall): boolean {
  return liveState !== 'WRAP_UP';
}

export function readLiveCall(item: DialerLiveCall | null | undefined): DialerLiveCall | null {
  if (!item) return null;
  const { deskResponse } = item;
  return {
    phone: readText(item.phone),
    lockedAt: readText(item.lockedAt),
    name: readText(item.name),
    businessName: readText(item.businessName),
    status: readText(item.status),
    productInterest: readText(item.productInterest),
    lastNote: readText(item.lastNote),
    tags: readTexts(item.tags),
    callHistory: readRecords(item.callHistory).map((call) =>
      readPlain<DialerPastCall>(call, { products: readProducts }),
    ),
    deskResponse: deskResponse ? readPlain<SavedReply>(deskResponse, { products: readProducts }) : null,
    liveState: (readText(item.liveState) as DialerLiveState) || 'ON_CALL',
    endCallRequested: item.endCallRequested === true,
    agent: { name: readText(item.agent?.name), phone: readText(item.agent?.phone) },
  };
}

function readProducts(products: readonly NamedReplyProduct[] | null | undefined): NamedReplyProduct[] {
  return readRecords(products).map((product) => ({
    productId: readText(product.productId),
    productName: readText(product.productName),
    quantity: readAmount(product.quantity),
    rate: readAmount(product.rate),
  }));
}
