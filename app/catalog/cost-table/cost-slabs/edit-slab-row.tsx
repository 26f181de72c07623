/*
 * Draws the one slab under edit as a table row of number boxes. The values live in the editing
 * state and not here: each box sends its change there and is drawn again with the result. Save
 * passes the whole edit, with the values it began with, to `saveEdit`; Cancel just clears it.
 */
import { Check, X } from 'lucide-react';
import { useId } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { CardLabel } from './card-label.tsx';
import type { SlabEditing } from './use-slab-editing.ts';

/**
 * The caller draws this row only while there is an edit, so the type rules out null.
 */
type EditSlabRowProps = { edit: NonNullable<SlabEditing['edit']>; editing: SlabEditing };

/** A row of the slab table with boxes. An emptied quantity or cost counts as 0. */
export function EditSlabRow({ edit, editing }: EditSlabRowProps) {
  const { slab, saleRate } = edit;
  // `changeSlab` merges a part into the slab, so each box names only its own field. The sale rate
  // isn't a field of the slab and has its own setter.
  const { changeSlab, changeSaleRate, cancelEdit, saveEdit, isBusy } = editing;
  // A form can't stand around a row, so the boxes name theirs; with it the Enter key saves.
  const form = useId();
  // The slab's id is the key under which `saveEdit` runs, so this is true from the press on Save
  // until the reload is through.
  const row = useRestWhileSending<HTMLTableRowElement>(isBusy(slab.id));
  const box = { form, className: 'field-box' };
  // An emptied maximum, setup cost or sale rate stays null. A maximum of 0 is shown as an empty
  // box, since it means no upper end, just as the plain row shows ∞ for it. The start date is
  // shown but can't be edited.
  return (
    <tr ref={row} className="bg-amber-50">
      <td className="amount">
        <CardLabel>Min Qty</CardLabel>
        <NumberInput
          {...box}
          aria-label="Min Qty"
          whole
          // The pencil that had the focus is gone.
          autoFocus
          value={slab.minQuantity}
          onChange={(value) => changeSlab({ minQuantity: value ?? 0 })}
        />
      </td>
      <td className="amount">
        <NumberInput
          {...box}
          aria-label="Max Qty"
          whole
          placeholder="∞"
          value={slab.maxQuantity || null}
          onChange={(maxQuantity) => changeSlab({ maxQuantity })}
        />
      </td>
      <td className="amount">
        <NumberInput
          {...box}
          aria-label="Cost / Unit"
          step={0.01}
          value={slab.unitPrice}
          onChange={(value) => changeSlab({ unitPrice: value ?? 0 })}
        />
      </td>
      <td className="amount">
        <NumberInput
          {...box}
          aria-label="Setup Cost"
          step={0.01}
          placeholder="0"
          value={slab.setupCost}
          onChange={(setupCost) => changeSlab({ setupCost })}
        />
      </td>
      <td className="amount">
        <NumberInput
          {...box}
          aria-label="Sale Rate"
          step={0.01}
          placeholder="e.g. 4999"
          value={saleRate}
          onChange={changeSaleRate}
        />
      </td>
      <td>{formatDate(slab.effectiveFrom)}</td>
      <td>
        <Form id={form} className="flex justify-end gap-1" onSubmit={() => saveEdit(edit)}>
          <IconButton type="submit" label="Save" className="text-emerald-700">
            <Check className="size-4" aria-hidden />
          </IconButton>
          <IconButton label="Cancel" onClick={cancelEdit}>
            <X className="size-4" aria-hidden />
          </IconButton>
        </Form>
      </td>
    </tr>
  );
}
