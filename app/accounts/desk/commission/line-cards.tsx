/*
 * Lists the sold lines of a sheet as cards, one for each row. A row goes unchanged from the list
 * to its card, which takes its texts and coloured figures from the helpers that the table uses
 * too, so both forms say the same about a line. The view settles which figures appear, and the
 * editing state is only handed on to the commission cell. No figure is computed here.
 */
import type { ReactNode } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { paperTexts, type SheetView, sizeText } from './columns.ts';
import { type CellEditing, CommissionCell } from './commission-cell.tsx';
import { BalanceDue, Cost, Discount, GrossProfit, Margin, money, OrderStatusBadge, Rate } from './line-looks.tsx';
import type { LinesProps } from './line-table.tsx';
import type { CommissionRow } from './records.ts';

/** The lines as phones show them. */
export function LineCards({ sheet, view, editing }: LinesProps) {
  // The note of a boundary is put into a list item of its own, so that the list has nothing but
  // list items as children. Each row has its own boundary, named by the invoice number.
  return (
    <ul className="flex flex-col gap-2">
      {sheet.rows.map((row) => (
        <Boundary key={row.orderItemId} what={row.invoiceNo} around={(note) => <li>{note}</li>}>
          <LineCard row={row} view={view} editing={editing} />
        </Boundary>
      ))}
    </ul>
  );
}

type LineCardProps = { row: CommissionRow; view: SheetView; editing: CellEditing };

/**
 * Invoice, date, party, item, quantity, amount and commission are on each card. Order status,
 * rate, discount and balance need accounts staff, and cost, profit and margin also need costs that
 * aren't hidden. An empty order status leaves its badge out, where the table writes a dash.
 */
function LineCard({ row, view: { isAccountsStaff, hidesCosts }, editing }: LineCardProps) {
  // Without a cost the card turns grey and says "No cost slab" in place of the commission rate.
  // With one, a `commissionPct` of 10 reads "Rate 10%", which is not the sale rate among the
  // figures above it.
  const { hasCost } = row;
  const size = sizeText(row);
  // No texts join to an empty string, and then the badge is left out.
  const paper = paperTexts(row).join(' · ');
  return (
    <li
      className={classNames(
        'flex flex-col gap-2 rounded-xl border border-slate-200 p-3',
        hasCost ? 'bg-white' : 'bg-slate-50 text-slate-500',
      )}
    >
      <div className="flex flex-wrap items-baseline justify-between gap-x-3">
        <span className="font-semibold">{row.invoiceNo}</span>
        <span className="text-slate-500 text-xs">{formatDate(row.date, 'day month short year')}</span>
        <span className="basis-full break-words">{row.partyName}</span>
      </div>
      <p className="break-words font-medium">{row.itemName}</p>
      <div className="flex flex-wrap gap-1.5">
        {size && <Badge>{size}</Badge>}
        {paper && <Badge>{paper}</Badge>}
        {isAccountsStaff && row.orderStatus && <OrderStatusBadge row={row} />}
      </div>
      <dl className="grid grid-cols-2 gap-x-4 gap-y-1">
        <Figure label="Qty">{formatNumber(row.quantity)}</Figure>
        <Figure label="Amount">{money(row.amount)}</Figure>
        {isAccountsStaff && (
          <>
            <Figure label="Rate">
              <Rate row={row} />
            </Figure>
            <Figure label="Disc%">
              <Discount row={row} />
            </Figure>
            {!hidesCosts && (
              <>
                <Figure label="Cost">
                  <Cost row={row} />
                </Figure>
                <Figure label="Gr. Profit">
                  <GrossProfit row={row} />
                </Figure>
                <Figure label="Margin">
                  <Margin row={row} />
                </Figure>
              </>
            )}
            <Figure label="Balance Due">
              <BalanceDue row={row} />
            </Figure>
          </>
        )}
      </dl>
      <div className="flex flex-wrap items-center justify-between gap-2 border-slate-100 border-t pt-2">
        <span>{hasCost ? `Rate ${row.commissionPct}%` : 'No cost slab'}</span>
        <CommissionCell row={row} editing={editing} />
      </div>
    </li>
  );
}

/**
 * A `dl` may group a term and its value in a `div`, so the pair stays one cell of the grid.
 */
function Figure({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div className="flex justify-between gap-2">
      <dt className="text-slate-500">{label}</dt>
      <dd className="tabular-nums">{children}</dd>
    </div>
  );
}
