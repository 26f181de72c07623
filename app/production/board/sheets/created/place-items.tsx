/*
 * Lists the items that can still go on one sheet and opens the placement dialog for them. Pieces
 * already placed are counted over all sheets, then each loaded item gets a fit for this sheet,
 * made of a balance and a maximum multiple. Those with a balance above zero become rows, and the
 * fit also decides whether a row's button can be pressed. The button only opens the placement
 * through `placing`; nothing is stored from here.
 */
import { LoaderCircle, Plus } from 'lucide-react';
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { fitOnSheet, type PlaceableItem, piecesOnSheets } from '#app/production/board/sheets/placing/placing.ts';
import type { Placing } from '#app/production/board/sheets/placing/use-placing.ts';
import type { PlaceableItems } from './use-placeable-items.ts';

type PlaceItemsProps = {
  sheet: PrintSheet;
  /** All there are: an item can stand on several. */
  sheets: readonly PrintSheet[];
  /**
   * The whole load rather than just its data, because its loading and error states are shown here
   * too.
   */
  placeable: PlaceableItems;
  /**
   * Shared with the dialog: it opens the placement and tells per item id whether one is under way,
   * which drives the button's busy state.
   */
  placing: Placing;
};

/** The items that wait for a sheet of this paper. */
export function PlaceItems({ sheet, sheets, placeable, placing }: PlaceItemsProps) {
  // Counted over the whole list instead of this sheet, so that pieces standing elsewhere go into
  // the fit as well.
  const pieces = piecesOnSheets(sheets);
  // Stays undefined until there is data, so the line about no unplaced items can't appear before
  // an answer. An item that stands on no sheet counts as 0 pieces. Having a balance is enough to
  // be listed, not to be placed: with a balance of 300 and a sheet quantity of 500 the row shows
  // "Too few for a run of 500" and its button is disabled.
  const waiting = placeable.data
    ?.map((item) => ({ item, fit: fitOnSheet(sheet, item, pieces.get(item.id) ?? 0) }))
    .filter(({ fit }) => fit.balance > 0);
  return (
    <section className="flex flex-col gap-2">
      <h3 className="font-semibold text-slate-900">Place items (GSM: {formatNumber(sheet.gsm)})</h3>
      <FailedLoad loads={{ 'the items for this sheet': placeable }} />
      {placeable.isLoading && <LoaderCircle className="size-6 animate-spin text-slate-400" aria-label="Loading" />}
      {waiting?.length === 0 && !placeable.error && (
        <p className="text-slate-500">No unplaced items with {formatNumber(sheet.gsm)} GSM.</p>
      )}
      <ul className="flex flex-col divide-y divide-slate-100">
        {waiting?.map(({ item, fit: { balance, max } }) => (
          <Boundary key={item.id} around={(note) => <li>{note}</li>}>
            <li className="flex items-center gap-3 py-1.5">
              <div className="flex min-w-0 flex-1 flex-wrap items-center justify-between gap-x-4">
                <Waiting item={item} />
                <span className="text-slate-600 text-xs tabular-nums desk:text-right">
                  Balance: {formatNumber(balance)} · Max: {formatNumber(max)}x
                  {sheet.quantity > balance && (
                    <span className="block">Too few for a run of {formatNumber(sheet.quantity)}</span>
                  )}
                </span>
              </div>
              <Button
                small
                tone="primary"
                disabled={max === 0 || sheet.quantity > balance}
                busy={placing.isPlacing(item.id)}
                onClick={() => placing.openPlacement(sheet.id, item)}
                aria-label={`Place ${item.productName} of ${item.orderNo}`}
              >
                {!placing.isPlacing(item.id) && <Plus className="size-4" aria-hidden />} Place
              </Button>
            </li>
          </Boundary>
        ))}
      </ul>
    </section>
  );
}

/**
 * The `min-w-0` lets this text shrink inside the flex row, so a long name wraps instead of pushing
 * the numbers and the button aside.
 */
function Waiting({ item: { productName, orderNo, customerName } }: { item: PlaceableItem }) {
  return (
    <p className="min-w-0 flex-1 basis-48 break-words">
      <strong className="font-semibold text-slate-900">{productName}</strong>
      <span className="block text-slate-600 text-xs">
        {orderNo} — {customerName}
      </span>
    </p>
  );
}
