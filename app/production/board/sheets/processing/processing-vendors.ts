import type { PrintSheet } from '#app/business/production/sheets.ts';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { isPrinted } from '#app/production/board/sheets/find-sheets.ts';

/** The vendor of each order item's processing, by the item's id. An empty text was chosen as well: nobody yet. */
export type ProcessingVendors = Readonly<Record<string, string>>;

/** Gives the printed envelopes that nobody has decided on to the vendor who usually finishes them. */
export function withEnvelopeVendor(
  chosen: ProcessingVendors,
  sheets: readonly PrintSheet[],
  vendors: readonly Vendor[],
): ProcessingVendors {
  const usual = vendors.find(({ name }) => name.toLowerCase().includes('tavo'));
  if (!usual) return chosen;
  const envelopes = sheets
    .filter(isPrinted)
    .flatMap(({ items }) => items)
    .filter(({ orderItem: { id, product } }) => /envelope/i.test(product.name) && !Object.hasOwn(chosen, id));
  if (envelopes.length === 0) return chosen;
  return { ...Object.fromEntries(envelopes.map(({ orderItem }) => [orderItem.id, usual.id])), ...chosen };
}
