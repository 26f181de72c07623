import { request } from '#app/foundation/service/request.ts';
import { AddSlabDialog, type SlabField, type SlabGapDialogProps } from './add-slab-dialog.tsx';

const FIELDS: SlabField<'minQuantity' | 'maxQuantity' | 'unitPrice' | 'setupCost'>[] = [
  { name: 'minQuantity', label: 'Min Qty', placeholder: 'e.g. 500', isQuantity: true, required: true },
  { name: 'maxQuantity', label: 'Max Qty (blank = no limit)', placeholder: 'leave blank', isQuantity: true },
  { name: 'unitPrice', label: 'Cost / Unit (Rs.)', placeholder: 'e.g. 2.50', required: true },
  { name: 'setupCost', label: 'Setup Cost (Rs.)', placeholder: 'optional' },
];

export function AddCostSlabDialog(props: SlabGapDialogProps) {
  const { productId } = props.gap.item;
  return (
    <AddSlabDialog
      {...props}
      title="Add Cost Slab"
      fields={FIELDS}
      note="This slab applies to all orders of this product. You can add more slabs or edit them in the Cost Slabs tab."
      saveLabel="Save Cost Slab"
      send={(slab) => request('/cost-table/slabs', { json: { productId, ...slab } })}
    />
  );
}
