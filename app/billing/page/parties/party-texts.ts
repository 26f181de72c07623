import { someHolds } from '#app/foundation/text/lists.ts';
import type { PartyBalance, PartyDetails, PartyEditLock } from './records.ts';

/** The parties whose name or phone holds what is typed, blanks included. */
export function findParties(parties: readonly PartyBalance[], search: string): PartyBalance[] {
  return parties.filter(({ customerName, phone }) => someHolds([customerName, phone], search));
}

/** What is known of where a party is, in one line. */
export function placeLine({ billingAddress, city, state, pincode }: PartyDetails): string {
  return [billingAddress, city, state, pincode].filter(Boolean).join(', ');
}

/** What the edit button says when pointed at. */
export function editHint(lock: PartyEditLock | null): string {
  if (!lock || lock.canEdit) return 'Edit party details';
  const [order] = lock.dispatchedOrders;
  return order
    ? `Locked: order ${order} is already dispatched. Only an admin can edit.`
    : 'Only admin/accounts users can edit party details.';
}

/** Said above the statement when a dispatched order locks the party; null when none does. */
export function lockNote(lock: PartyEditLock | null): string | null {
  const order = lock && !lock.canEdit ? lock.dispatchedOrders[0] : undefined;
  return order ? `Details locked — order ${order} is already dispatched. Only an admin can edit.` : null;
}

/** "Statement_ABC_Traders_Co_.xlsx" for "ABC Traders & Co.". */
export function workbookName(businessName: string): string {
  return `Statement_${businessName.replace(/[^A-Za-z0-9]+/g, '_')}.xlsx`;
}
