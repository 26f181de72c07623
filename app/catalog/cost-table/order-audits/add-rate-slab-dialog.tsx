/*
 * Fits the shared AddSlabDialog out for a sale rate. The slab isn't sent directly as in the cost
 * dialog: sendMissing hands sendWithRate a way to read the products afresh, the product with an
 * empty list of rates, and the request itself. Where that gives null instead of an answer, the
 * frame reloads the orders and stays open without a message.
 */
import { sendWithRate } from '#app/catalog/cost-table/send-with-rate.ts';
import type { SlabField } from '#app/catalog/cost-table/slab-fields.tsx';
import { sendRateSlab, type TypedRateSlab } from '#app/catalog/cost-table/slab-requests.ts';
import { readProducts } from '#app/catalog/cost-table/use-products.ts';
import { AddSlabDialog, type SlabGapDialogProps } from './add-slab-dialog.tsx';

/**
 * The names have to match the keys of TypedRateSlab, since the values go to sendMissing as they
 * are. An empty Max Qty goes out as null.
 */
const FIELDS: SlabField<'minQuantity' | 'maxQuantity' | 'rateAmount'>[] = [
  { name: 'minQuantity', label: 'Min Qty', placeholder: 'e.g. 500', isQuantity: true, required: true },
  { name: 'maxQuantity', label: 'Max Qty (blank = no limit)', placeholder: 'leave blank', isQuantity: true },
  { name: 'rateAmount', label: 'Rate Amount (Rs.)', placeholder: 'e.g. 3500', required: true, isWide: true },
];

/** The product had no rate on the screen. */
const sendMissing = (id: string, slab: TypedRateSlab) =>
  sendWithRate(
    async () => ({ data: await readProducts() }),
    { id, rateSlabs: [] },
    slab,
    () => sendRateSlab(id, slab),
  );

export function AddRateSlabDialog(props: SlabGapDialogProps) {
  return (
    <AddSlabDialog
      {...props}
      title="Add Rate Slab"
      fields={FIELDS}
      note="This rate slab applies to all orders of this product. You can manage all rate slabs in the Rate Calc section."
      saveLabel="Save Rate Slab"
      send={sendMissing}
    />
  );
}
