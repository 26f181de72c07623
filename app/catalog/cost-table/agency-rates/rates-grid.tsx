/*
 * Draws the table of products by quantities, and a separate list of the quantities for phones.
 * Adding to the table happens elsewhere; from here rows and columns are only removed, through
 * `rates`, while the cells get just the two functions that read the table anew. Two things keep a
 * large grid quick: RatesRow is memoised, which works only while its props keep their identity
 * between drawings, and a row's cells wait until useNearView reports it near the view.
 */
import { Trash2, X } from 'lucide-react';
import { memo, useMemo } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { RateCell } from './rate-cell.tsx';
import type { AgencyRateColumn, AgencyRateRow, AgencyRatesTable } from './records.ts';
import type { AgencyRates } from './use-agency-rates.ts';
import type { Reread } from './use-cell-entry.ts';
import { useNearView } from './use-near-view.ts';

/**
 * The rows at index 0 to 9 have their boxes at the first drawing, without waiting for useNearView
 * to report them.
 */
const FIRST_ROWS = 10;

/** A product a row, a quantity a column. Headings and codes stay in sight however far it is scrolled. */
export function RatesGrid({ table: { columns, rows }, rates }: { table: AgencyRatesTable; rates: AgencyRates }) {
  const { reload, reloadIfOld } = rates;
  // useAgencyRates returns a new object at each drawing, so passing `rates` itself to the rows
  // would defeat their memo. This object changes only when one of its two functions does.
  const reread = useMemo(() => ({ reload, reloadIfOld }), [reload, reloadIfOld]);
  // Each row has a Boundary of its own, whose note is wrapped in a table row because bare content
  // isn't allowed in a tbody. Its colSpan adds the code, name and action cells to the quantities:
  // 4 quantities give 7.
  return (
    <TableBox label="Agency rates" height="desk:max-h-[75dvh]" className="scroll-pl-48">
      <table className="data-table mobile-stack border-separate border-spacing-0">
        <thead>
          <tr>
            <th className="sticky left-0">Product Code</th>
            <th>Product</th>
            {columns.map((column) => (
              <th key={column.id} className="amount">
                <ColumnHeading column={column} rates={rates} />
              </th>
            ))}
            {columns.length === 0 && <th>No quantity columns yet</th>}
            <th aria-label="Actions" />
          </tr>
        </thead>
        <tbody className="isolate">
          {rows.map((row, index) => (
            <Boundary
              key={row.id}
              what={row.sku}
              around={(note) => (
                <tr>
                  <td colSpan={columns.length + 3}>{note}</td>
                </tr>
              )}
            >
              <RatesRow
                row={row}
                isFirst={index < FIRST_ROWS}
                columns={columns}
                isBusy={rates.isBusy(row.id)}
                onRemove={rates.removeRow}
                reread={reread}
              />
            </Boundary>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/** On phones, where the rows are cards, the table's headings aren't there to delete a quantity by. */
export function RatesColumns({ table: { columns }, rates }: { table: AgencyRatesTable; rates: AgencyRates }) {
  // The same ColumnHeading serves here and in the table's head, so a deletion under way disables
  // the button in both places.
  return (
    <ul aria-label="Quantity columns" className="flex flex-wrap gap-2 desk:hidden">
      {columns.map((column) => (
        <li key={column.id} className="rounded-lg border border-slate-200 bg-white pl-3 font-semibold text-slate-600">
          <ColumnHeading column={column} rates={rates} />
        </li>
      ))}
    </ul>
  );
}

function ColumnHeading({ column, rates }: { column: AgencyRateColumn; rates: AgencyRates }) {
  // Busy is asked by the column's id, the key that `remove` in useAgencyRates runs under; the two
  // must stay the same.
  return (
    <span className="inline-flex items-center gap-1 whitespace-nowrap">
      {formatNumber(column.quantity)}
      <IconButton
        label="Delete this column"
        disabled={rates.isBusy(column.id)}
        onClick={() => rates.removeColumn(column)}
        className="size-6 desk:-my-1"
      >
        <X className="size-3.5" aria-hidden />
      </IconButton>
    </span>
  );
}

type RatesRowProps = {
  row: AgencyRateRow;
  /** In sight when the grid opens. */
  isFirst: boolean;
  columns: AgencyRateColumn[];
  /**
   * A plain boolean rather than the `isBusy` function, so that a removal under way changes this
   * prop for its own row and not for the others.
   */
  isBusy: boolean;
  /**
   * Wrapped in useCallback by useAgencyRates; an inline function here would have the rows drawn
   * again each time the grid is.
   */
  onRemove: (row: AgencyRateRow) => void;
  reread: Reread;
};

/**
 * However large the grid, a row is drawn again only when a load has changed it, and has its thousands of boxes only from
 * the moment that it comes near the view. Its code and name are there from the start, for the browser's search.
 */
const RatesRow = memo(function RatesRow({ row, isFirst, columns, isBusy, onRemove, reread }: RatesRowProps) {
  // Once true this stays true, so scrolling away doesn't take down boxes that may hold unsaved
  // typing.
  const { isNear, ref } = useNearView(isFirst);
  // Until the row is near, one cell spans the quantities, and its fixed height keeps room for the
  // boxes to come. Without quantities a single empty cell stands under the "No quantity columns
  // yet" heading, so that the row has 4 cells like the head.
  return (
    <tr ref={ref}>
      <td className="desk:layer-page left-0 align-top font-medium desk:sticky desk:whitespace-nowrap desk:bg-white">
        {row.sku}
      </td>
      <td className="mobile-wide min-w-40 align-top">
        {row.name}
        {row.details && <span className="block text-slate-500 text-xs">{row.details}</span>}
      </td>
      {isNear && columns.map(({ id, quantity }) => <RateCell key={id} row={row} quantity={quantity} reread={reread} />)}
      {!isNear && columns.length > 0 && (
        <td colSpan={columns.length}>
          <div className="h-14 touch:h-16" />
        </td>
      )}
      {columns.length === 0 && <td />}
      <td className="align-top">
        <IconButton label="Remove this product row" disabled={isBusy} onClick={() => onRemove(row)}>
          <Trash2 className="size-4" aria-hidden />
        </IconButton>
      </td>
    </tr>
  );
});
