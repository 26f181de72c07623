/*
 * Draws one order item as a small box: name and SKU, a grid of six facts, then the notes.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { ProductBox } from './records.ts';

/** An order item in a few lines; blue when it is the one that the notification is about. */
export function ProductFacts({ box, isConcerned }: { box: ProductBox; isConcerned: boolean }) {
  // The facts in the grid are drawn even without a value, so the cells keep their places, while
  // empty notes are left out altogether. Underscores become spaces: "in_progress" would read "in
  // progress".
  return (
    <div
      className={classNames(
        'flex flex-col gap-0.5 rounded-md border px-2.5 py-2 text-xs',
        isConcerned ? 'border-sky-300 bg-sky-100' : 'border-slate-200 bg-white',
      )}
    >
      <p className="break-words font-medium text-slate-900">
        {box.productName || 'Product'}
        {box.sku && ` · ${box.sku}`}
      </p>
      <div className="grid grid-cols-2 gap-x-3 gap-y-0.5">
        <Fact label="Qty" value={box.quantity} />
        <Fact label="Size" value={box.size} />
        <Fact label="GSM" value={box.gsm} />
        <Fact label="Sides" value={box.sides?.replaceAll('_', ' ')} />
        <Fact label="Stage" value={box.itemProductionStage?.replaceAll('_', ' ')} />
        <Fact label="Agent" value={box.salesAgentName} />
      </div>
      {box.productionNotes && <Fact label="Production" value={box.productionNotes} />}
      {box.artworkNotes && <Fact label="Artwork" value={box.artworkNotes} />}
    </div>
  );
}

function Fact({ label, value }: { label: string; value: string | number | null | undefined }) {
  // Zero is tested for separately because it is falsy: a quantity of 0 shows as 0, while null,
  // undefined and an empty text show as a dash.
  return (
    <p className="min-w-0 break-words text-slate-800">
      <span className="text-slate-500">{label}:</span> {value || value === 0 ? value : '-'}
    </p>
  );
}
