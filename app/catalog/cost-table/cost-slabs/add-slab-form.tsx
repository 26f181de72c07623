/*
 * Shows, below a product's slabs, either a link or the form for a new slab, depending on whether
 * the shared editing state names this product in `addingTo`. The draft and the actions all come
 * from that state, so one product at a time has the form open, and the draft outlives this
 * component. Submitting passes the product to `add`, which closes the form once the slab is
 * stored.
 */
import { Plus } from 'lucide-react';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { type SlabField, SlabFields } from '#app/catalog/cost-table/slab-fields.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { useFocusAfter } from '#app/foundation/ui/windows/focus-back.ts';
import type { SlabDraft } from './slab-writes.ts';
import type { SlabEditing } from './use-slab-editing.ts';

/**
 * Each name is a key of `SlabDraft`, because the form uses it as the key of the change that it
 * merges into the draft.
 */
const FIELDS: SlabField<keyof SlabDraft>[] = [
  { name: 'minQuantity', label: 'Min Qty', placeholder: 'e.g. 500', isQuantity: true, required: true },
  { name: 'maxQuantity', label: 'Max Qty (blank = ∞)', placeholder: 'e.g. 1000', isQuantity: true },
  { name: 'unitPrice', label: 'Cost / Unit (₹)', placeholder: 'e.g. 2.50', required: true },
  { name: 'setupCost', label: 'Setup Cost (₹)', placeholder: 'optional' },
  { name: 'saleRate', label: 'Sale Rate (₹)', placeholder: 'e.g. 4999' },
];

/** The link "Add Cost Slab", and the form that it opens. */
export function AddSlabForm({ product, editing }: { product: CostTableProduct; editing: SlabEditing }) {
  const { addingTo, draft, startAdd, changeDraft, cancelAdd, add, isBusy, isSending } = editing;
  const isOpen = addingTo === product.id;
  // Called before the early return, as hooks must run in the same order on every draw.
  const link = useFocusAfter(isOpen);
  if (!isOpen) {
    // The link rests while something is being sent, because `startAdd` clears the edited row.
    return (
      <LinkButton ref={link} disabled={isSending} onClick={() => startAdd(product)} className="self-start">
        <Plus className="size-4" aria-hidden /> Add Cost Slab
      </LinkButton>
    );
  }
  return (
    <Form
      aria-label="Add Cost Slab"
      className="grid grid-cols-5 items-end gap-3 rounded-lg bg-slate-50 p-3 phone:grid-cols-2"
      busy={isBusy('add')}
      onSubmit={() => add(product)}
    >
      <SlabFields fields={FIELDS} values={draft} onChange={(name, value) => changeDraft({ [name]: value })} />
      <div className="col-span-full flex gap-2">
        <Button type="submit" tone="primary">
          Add Slab
        </Button>
        <Button onClick={cancelAdd}>Cancel</Button>
      </div>
    </Form>
  );
}
