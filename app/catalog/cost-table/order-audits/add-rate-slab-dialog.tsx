import { formatAmount } from '#app/catalog/cost-table/amounts.ts';
import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import type { SlabField } from '#app/catalog/cost-table/slab-fields.tsx';
import { sendRateSlab, type TypedRateSlab } from '#app/catalog/cost-table/slab-requests.ts';
import { readProducts } from '#app/catalog/cost-table/use-products.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { AddSlabDialog, type SlabGapDialogProps } from './add-slab-dialog.tsx';
import type { ItemWithoutSlab } from './records.ts';

const FIELDS: SlabField<'minQuantity' | 'maxQuantity' | 'rateAmount'>[] = [
  { name: 'minQuantity', label: 'Min Qty', placeholder: 'e.g. 500', isQuantity: true, required: true },
  { name: 'maxQuantity', label: 'Max Qty (blank = no limit)', placeholder: 'leave blank', isQuantity: true },
  { name: 'rateAmount', label: 'Rate Amount (Rs.)', placeholder: 'e.g. 3500', required: true, isWide: true },
];

export function AddRateSlabDialog(props: SlabGapDialogProps) {
  return (
    <AddSlabDialog
      {...props}
      title="Add Rate Slab"
      fields={FIELDS}
      note="This rate slab applies to all orders of this product. You can manage all rate slabs in the Rate Calc section."
      saveLabel="Save Rate Slab"
      send={sendRateSlab}
      maySend={mayTakeThePlace}
    />
  );
}

/** Somebody else may have given the product its rate since the orders were listed. */
async function mayTakeThePlace({ productId, sku }: ItemWithoutSlab, { minQuantity, rateAmount }: TypedRateSlab) {
  const products = await readProducts();
  if (!products) {
    showMessage("The product's present rates could not be read, so nothing was saved. Please try again.");
    return false;
  }
  const rates = products.find(({ id }) => id === productId)?.rateSlabs;
  const present = findCoveringSlab(rates, minQuantity ?? 0);
  if (!present || present.rateAmount === rateAmount) return true;
  const amount = `${formatAmount(present.rateAmount)} from ${formatNumber(present.minQuantity)}`;
  return askQuestion(`${sku} has a sale rate by now: ${amount}. Yours would take its place.`, {
    title: 'Replace this rate?',
    yes: 'Replace',
  });
}
