/*
 * Fits the shared AddSlabDialog out for a cost slab: its boxes, its texts and sendCostSlab as the
 * request. The frame keeps the values and deals with saving and failure, and the caller's props go
 * through unchanged.
 */
import type { SlabField } from '#app/catalog/cost-table/slab-fields.tsx';
import { sendCostSlab } from '#app/catalog/cost-table/slab-requests.ts';
import { AddSlabDialog, type SlabGapDialogProps } from './add-slab-dialog.tsx';

/**
 * The names become the keys of the slab that is sent. A required box keeps the save button
 * disabled while it is null; the other two may go out as null.
 */
const FIELDS: SlabField<'minQuantity' | 'maxQuantity' | 'unitPrice' | 'setupCost'>[] = [
  { name: 'minQuantity', label: 'Min Qty', placeholder: 'e.g. 500', isQuantity: true, required: true },
  { name: 'maxQuantity', label: 'Max Qty (blank = no limit)', placeholder: 'leave blank', isQuantity: true },
  { name: 'unitPrice', label: 'Cost / Unit (Rs.)', placeholder: 'e.g. 2.50', required: true },
  { name: 'setupCost', label: 'Setup Cost (Rs.)', placeholder: 'optional' },
];

export function AddCostSlabDialog(props: SlabGapDialogProps) {
  return (
    <AddSlabDialog
      {...props}
      title="Add Cost Slab"
      fields={FIELDS}
      note="This slab applies to all orders of this product. You can add more slabs or edit them in the Cost Slabs tab."
      saveLabel="Save Cost Slab"
      send={sendCostSlab}
    />
  );
}
