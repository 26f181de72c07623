/*
 * Lays the sold lines out as a table whose columns depend on the view. The column list is made
 * once, and its headers then drive the head, the cells of each row and the spans of the footer, so
 * that these stay in step when columns come or go. A cell is found by its header, except the
 * commission, which can be edited and so needs more than the row. The footer writes the totals of
 * the sheet as they came and adds nothing up.
 */
import type { ReactNode } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { type ColumnHeader, commissionColumns, isFigure, paperTexts, type SheetView, sizeText } from './columns.ts';
import { type CellEditing, CommissionCell } from './commission-cell.tsx';
import {
  BalanceDue,
  CORRECTED,
  Cost,
  Discount,
  GrossProfit,
  Margin,
  money,
  OrderStatusBadge,
  Rate,
} from './line-looks.tsx';
import type { CommissionRow, CommissionSheet } from './records.ts';

/**
 * The cards take these props as well, so that the sheet can put either form in the same place.
 */
export type LinesProps = { sheet: CommissionSheet; view: SheetView; editing: CellEditing };

export function LineTable({ sheet, view, editing }: LinesProps) {
  // The column count also sets the width of a boundary's note, which is wrapped in a row and a
  // cell because a table body takes nothing but rows.
  const columns = commissionColumns(view);
  return (
    <TableBox label="Sold lines">
      <table className="data-table mobile-stack text-xs phone:text-sm [&_:is(td,th)]:px-2">
        <thead>
          <tr>
            {columns.map(({ header }) => (
              <th key={header} className={classNames('whitespace-nowrap', lookOf(header))}>
                {header}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {sheet.rows.map((row) => (
            <Boundary
              key={row.orderItemId}
              what={row.invoiceNo}
              around={(note) => (
                <tr>
                  <td colSpan={columns.length}>{note}</td>
                </tr>
              )}
            >
              <LineRow row={row} headers={columns.map(({ header }) => header)} editing={editing} />
            </Boundary>
          ))}
        </tbody>
        <Totals sheet={sheet} headers={columns.map(({ header }) => header)} />
      </table>
    </TableBox>
  );
}

/**
 * The same class goes on the header and on the cells below it, so a column of figures is styled
 * alike from top to bottom.
 */
function lookOf(header: ColumnHeader): string | undefined {
  return isFigure(header) ? 'amount' : undefined;
}

type LineRowProps = { row: CommissionRow; headers: ColumnHeader[]; editing: CellEditing };

/**
 * The test for "Commission" comes first because `CELLS` has no entry for it; it also narrows the
 * type, so that the lookup is known to find a function.
 */
function LineRow({ row, headers, editing }: LineRowProps) {
  return (
    <tr className={row.hasCost ? 'bg-white' : 'bg-slate-50 text-slate-500'}>
      {headers.map((header) => (
        <td key={header} className={classNames('whitespace-nowrap', lookOf(header))}>
          {header === 'Commission' ? <CommissionCell row={row} editing={editing} /> : CELLS[header](row)}
        </td>
      ))}
    </tr>
  );
}

/** One line, the rest in its tooltip. */
function Cut({ text }: { text: string }) {
  // Under the `phone` variant the text wraps in full instead, as a tooltip is hard to reach by
  // touch.
  return (
    <div className="max-w-36 truncate phone:max-w-none phone:whitespace-normal" title={text}>
      {text}
    </div>
  );
}

/**
 * Each header but "Commission" must have an entry, so a new column doesn't pass the type check
 * until its cell is written. The functions get the row alone; a cell that needs the editing state
 * has to be handled in `LineRow`.
 */
const CELLS: Record<Exclude<ColumnHeader, 'Commission'>, (row: CommissionRow) => ReactNode> = {
  Date: ({ date }) => formatDate(date, 'short date'),
  Invoice: ({ invoiceNo }) => invoiceNo,
  'Party Name': ({ partyName }) => <Cut text={partyName} />,
  Item: ({ itemName }) => <Cut text={itemName} />,
  'Size / GSM': (row) => <Paper row={row} />,
  'Order Status': (row) => <OrderStatusBadge row={row} />,
  Qty: ({ quantity }) => formatNumber(quantity),
  Amount: ({ amount }) => money(amount),
  'Rate Total': (row) => <Rate row={row} />,
  'Disc%': (row) => <Discount row={row} />,
  Cost: (row) => <Cost row={row} />,
  'Gr. Profit': (row) => <GrossProfit row={row} />,
  Margin: (row) => <Margin row={row} />,
  'Rate%': ({ hasCost, commissionPct }) => (hasCost ? `${commissionPct}%` : '—'),
  'Balance Due': (row) => <BalanceDue row={row} />,
};

/**
 * The size stands above the paper texts, and either may be missing. Only when both are empty does
 * the cell get a dash.
 */
function Paper({ row }: { row: CommissionRow }) {
  const size = sizeText(row);
  const paper = paperTexts(row).join(' · ');
  if (!size && !paper) return '—';
  return (
    <div className="whitespace-nowrap">
      {size && <div>{size}</div>}
      {paper && <div className="text-slate-500 text-xs">{paper}</div>}
    </div>
  );
}

/**
 * The spans must add up to the number of headers. That holds while "Amount" comes before "Rate%",
 * and "Balance Due", where shown, and then "Commission" follow directly as the last columns. A
 * column put elsewhere needs a change here.
 */
function Totals({ sheet, headers }: { sheet: CommissionSheet; headers: ColumnHeader[] }) {
  // With "Amount" at index 7 and "Rate%" at 13, TOTAL spans the 7 columns before the amount, and
  // an empty cell spans the 13 - 7 - 1 = 5 between the two. When they are neighbours that cell is
  // left out, because browsers read a `colSpan` of 0 as 1 and the row would be one column too
  // wide.
  const amountAt = headers.indexOf('Amount');
  const rateAt = headers.indexOf('Rate%');
  // One corrected line is enough to colour the commission total and the payable total, since both
  // contain it. The bonus keeps its plain look.
  const isCorrected = sheet.rows.some(({ isOverridden }) => isOverridden);
  const look = classNames('amount', isCorrected && CORRECTED);
  return (
    <tfoot className="font-semibold">
      <tr className="bg-slate-50">
        <td colSpan={amountAt}>TOTAL</td>
        <td className="amount">{money(sheet.saleTotal)}</td>
        {rateAt > amountAt + 1 && <td colSpan={rateAt - amountAt - 1} />}
        <td className="amount">{`${sheet.commissionPct}%`}</td>
        {headers.includes('Balance Due') && <td />}
        <td className={look}>{money(sheet.commissionTotal)}</td>
      </tr>
      <tr className="bg-slate-50">
        <td colSpan={headers.length - 1}>BONUS</td>
        <td className="amount">{money(sheet.bonus)}</td>
      </tr>
      <tr className="bg-slate-100">
        <td colSpan={headers.length - 1}>TOTAL PAYABLE</td>
        <td className={look}>{money(sheet.totalPayable)}</td>
      </tr>
    </tfoot>
  );
}
