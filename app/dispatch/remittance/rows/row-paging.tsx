import { formatNumber } from '#app/foundation/text/money.ts';
import { PagingLine } from '#app/foundation/ui/paging-line.tsx';
import { PAGE_SIZE, type Rows } from './use-rows.ts';

/** The way through a list of several pages. */
export function RowPaging({ rows: { page, total, loadRemittanceRecords } }: { rows: Rows }) {
  return (
    <PagingLine
      page={page}
      pageSize={PAGE_SIZE}
      total={total}
      onPage={loadRemittanceRecords}
      between={`Page ${formatNumber(page)} of ${formatNumber(Math.ceil(total / PAGE_SIZE))}`}
    >
      {formatNumber(total)} total entries
    </PagingLine>
  );
}
