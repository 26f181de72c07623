/*
 * Shows where the reader is in a list of several pages.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { PagingLine } from '#app/foundation/ui/lists/paging-line.tsx';
import type { Rows } from './use-rows.ts';

/** The way through a list of several pages. */
export function RowPaging({ rows: { paging } }: { rows: Rows }) {
  // The last page may be partly filled, hence the rounding up: 120 rows at 50 a page make 3 pages.
  const { page, total, pageSize } = paging;
  return (
    <PagingLine {...paging} between={`Page ${formatNumber(page)} of ${formatNumber(Math.ceil(total / pageSize))}`}>
      {formatNumber(total)} total entries
    </PagingLine>
  );
}
