/*
 * Lists a product's cost slabs and swaps the row under edit for one with boxes. Costs and sale
 * rates are two separate lists of ranges, so each row looks up the rate that goes with its slab.
 * The buttons call into the editing state shared by the whole page, which asks, sends and reloads;
 * nothing is stored here.
 */
import { Pencil, Trash2 } from 'lucide-react';
import { formatAmount } from '#app/catalog/cost-table/amounts.ts';
import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import type { CostTableProduct, ProductCostSlab } from '#app/catalog/cost-table/records.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useFocusAfter } from '#app/foundation/ui/windows/focus-back.ts';
import { CardLabel } from './card-label.tsx';
import { EditSlabRow } from './edit-slab-row.tsx';
import type { SlabEditing } from './use-slab-editing.ts';

type SlabTableProps = { product: CostTableProduct; editing: SlabEditing };

/** The cost slabs of a product, each with the sale rate that holds where it starts. */
export function SlabTable({ product, editing }: SlabTableProps) {
  // Stands in for the whole table, headings included.
  if (product.costSlabs.length === 0) return <p className="text-slate-500">No cost slabs yet. Add one below.</p>;
  return (
    <TableBox label="Cost slabs">
      <table className="data-table mobile-stack desk:min-w-3xl desk:table-fixed">
        <thead>
          <tr>
            <th className="amount">Min Qty</th>
            <th className="amount">Max Qty</th>
            <th className="amount">Cost / Unit</th>
            <th className="amount">Setup Cost</th>
            <th className="amount">Sale Rate</th>
            <th>Effective From</th>
            <th aria-label="Actions" />
          </tr>
        </thead>
        <tbody>
          {product.costSlabs.map((slab) => (
            <SlabRow key={slab.id} slab={slab} product={product} editing={editing} />
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

function SlabRow({ slab, product, editing }: SlabTableProps & { slab: ProductCostSlab }) {
  // Compared by id, because the edit holds its own copy of the slab as soon as something is typed,
  // and a reload may bring new objects.
  const edit = editing.edit?.slab.id === slab.id ? editing.edit : null;
  // Has to come before the early return, so that a row runs the same hooks whether or not it is
  // being edited.
  const pencil = useFocusAfter(edit !== null);
  if (edit) return <EditSlabRow edit={edit} editing={editing} />;

  // Only the slab's start counts. With rates of ₹12 for 1–999 and ₹10 from 1000, a slab for
  // 500–2000 shows ₹12. When no rate covers the start, the cell shows a pale dash.
  const rate = findCoveringSlab(product.rateSlabs, slab.minQuantity);
  // A maximum of null or 0 reads as ∞, and a setup cost of 0 as a dash. The pencil rests in every
  // row while an edit or a new slab is being sent, because starting an edit would replace the one
  // on its way; the delete button waits only for its own slab.
  return (
    <tr>
      <td className="amount">
        <CardLabel>Min Qty</CardLabel> {formatNumber(slab.minQuantity)}
      </td>
      <td className="amount">{slab.maxQuantity ? formatNumber(slab.maxQuantity) : '∞'}</td>
      <td className="amount">{formatAmount(slab.unitPrice)}</td>
      <td className="amount">{formatAmount(slab.setupCost || null)}</td>
      <td className={classNames('amount', !rate && 'text-slate-400')}>{formatAmount(rate?.rateAmount)}</td>
      <td>{formatDate(slab.effectiveFrom)}</td>
      <td>
        <div className="flex justify-end gap-1">
          <IconButton
            ref={pencil}
            label="Edit cost slab"
            disabled={editing.isSending || editing.isBusy(slab.id)}
            onClick={() => editing.startEdit(product, slab)}
          >
            <Pencil className="size-4" aria-hidden />
          </IconButton>
          <IconButton label="Delete cost slab" disabled={editing.isBusy(slab.id)} onClick={() => editing.remove(slab)}>
            <Trash2 className="size-4" aria-hidden />
          </IconButton>
        </div>
      </td>
    </tr>
  );
}
