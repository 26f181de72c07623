import { Plus } from 'lucide-react';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { NumberInput } from '#app/foundation/ui/number-input.tsx';
import type { SlabDraft } from './slab-writes.ts';
import type { SlabEditing } from './use-slab-editing.ts';

type SlabField = {
  name: keyof SlabDraft;
  label: string;
  placeholder: string;
  isQuantity?: boolean;
  required?: boolean;
};

const FIELDS: SlabField[] = [
  { name: 'minQuantity', label: 'Min Qty *', placeholder: 'e.g. 500', isQuantity: true, required: true },
  { name: 'maxQuantity', label: 'Max Qty (blank = ∞)', placeholder: 'e.g. 1000', isQuantity: true },
  { name: 'unitPrice', label: 'Cost / Unit (₹) *', placeholder: 'e.g. 2.50', required: true },
  { name: 'setupCost', label: 'Setup Cost (₹)', placeholder: 'optional' },
  { name: 'saleRate', label: 'Sale Rate (₹)', placeholder: 'e.g. 4999' },
];

/** The link "Add Cost Slab", and the form that it opens. */
export function AddSlabForm({ product, editing }: { product: CostTableProduct; editing: SlabEditing }) {
  const { addingTo, draft, startAdd, changeDraft, cancelAdd, add, isBusy } = editing;
  if (addingTo !== product.id) {
    return (
      <button
        type="button"
        onClick={() => startAdd(product)}
        className="inline-flex items-center gap-1 self-start font-medium text-brand hover:underline phone:min-h-11 touch:min-h-11"
      >
        <Plus className="size-4" aria-hidden /> Add Cost Slab
      </button>
    );
  }
  return (
    <form
      aria-label="Add Cost Slab"
      className="grid grid-cols-5 items-end gap-3 rounded-lg bg-slate-50 p-3 phone:grid-cols-2"
      onSubmit={(event) => {
        event.preventDefault();
        add(product);
      }}
    >
      {FIELDS.map(({ name, label, placeholder, isQuantity, required }) => (
        <Field key={name} label={label}>
          {(attributes) => (
            <NumberInput
              {...attributes}
              className="field-box"
              placeholder={placeholder}
              whole={isQuantity}
              step={isQuantity ? undefined : 0.01}
              required={required}
              // Only when the form opens.
              autoFocus={name === 'minQuantity'}
              value={draft[name]}
              onChange={(value) => changeDraft({ [name]: value })}
            />
          )}
        </Field>
      ))}
      <div className="col-span-full flex gap-2">
        <Button type="submit" tone="primary" busy={isBusy('add')}>
          Add Slab
        </Button>
        <Button onClick={cancelAdd}>Cancel</Button>
      </div>
    </form>
  );
}
