/*
 * Draws the paging controls under a list of statement lines, or nothing while there is no data or
 * all of it fits on one page.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { PagingLine } from '#app/foundation/ui/paging-line.tsx';
import { type LinePages, PAGE_SIZE } from './use-line-pages.ts';

export function LinesPager({ pages: { data, isReloading, openPage } }: { pages: LinePages }) {
  // A total of exactly `PAGE_SIZE` still fills just one page.
  if (!data || data.total <= PAGE_SIZE) return null;
  const { page, total } = data;
  return (
    <PagingLine
      page={page}
      pageSize={PAGE_SIZE}
      total={total}
      busy={isReloading}
      onPage={openPage}
      between={`Page ${page} of ${Math.ceil(total / PAGE_SIZE)}`}
    >
      {`${formatNumber(total)} total entries`}
    </PagingLine>
  );
}
