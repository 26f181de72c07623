/*
 * Shows one waiting item as a list entry: the order's head and notes, the product with its specs,
 * the piece counts, and the files. The props pass through unchanged to the sheet chooser, with the
 * layout fixed to "card", so the choice of a sheet stays with the parent.
 */
import { Instructions } from '#app/business/orders/product-details.tsx';
import { JobFiles } from '#app/production/board/clubbing/job-files.tsx';
import { FileList } from '#app/production/board/design-files/file-list.tsx';
import { SpecBadges } from '#app/production/board/items/item-product.tsx';
import { OrderHead } from '#app/production/board/items/order-head.tsx';
import { OrderNoteBox } from '#app/production/board/items/order-note-box.tsx';
import { Pieces } from '#app/production/board/sheets/pieces.tsx';
import { SheetChooser, type SheetChooserProps } from './sheet-chooser.tsx';

/** A waiting item on a phone. */
export function WaitingCard(props: Omit<SheetChooserProps, 'layout'>) {
  // `balance` is reckoned from the effective quantity where there is one, whereas "Order" shows
  // `item.quantity`. With 1000 ordered, 1200 effective and 500 assigned, the card says 1000, 500
  // and 700.
  const { order, item, specs, assigned, balance } = props.waiting;
  return (
    <li className="overflow-clip rounded-xl border border-slate-200 bg-white">
      <OrderHead order={order} />
      <div className="flex flex-col gap-3 p-3">
        <OrderNoteBox notes={order.notes} />
        <div className="text-slate-600 text-xs">
          <p className="break-words font-bold text-slate-900 text-sm">{item.productName}</p>
          <Instructions notes={item.artworkNotes} />
        </div>
        <p className="flex flex-wrap gap-1.5">
          <SpecBadges specs={specs} namesSize />
        </p>
        <dl className="grid grid-cols-3 gap-2 *:rounded-lg *:bg-slate-50 *:py-1.5">
          <Pieces label="Order" count={item.quantity} />
          <Pieces label="Assigned" count={assigned} />
          <Pieces label="Balance" count={balance} />
        </dl>
        <SheetChooser {...props} layout="card" />
        <div className="flex gap-2">
          <JobFiles item={item} layout="card" />
        </div>
        <FileList item={item} />
      </div>
    </li>
  );
}
