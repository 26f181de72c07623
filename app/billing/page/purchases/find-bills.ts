import type { PurchaseBill } from '#app/business/books/purchase-bills.ts';
import { someHolds } from '#app/foundation/text/lists.ts';

/** The bills whose number or vendor holds the searched text. */
export function findBills(bills: readonly PurchaseBill[], search: string): readonly PurchaseBill[] {
  const wanted = search.trim();
  return wanted ? bills.filter(({ billNumber, vendorName }) => someHolds([billNumber, vendorName], wanted)) : bills;
}
