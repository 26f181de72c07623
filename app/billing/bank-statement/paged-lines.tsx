import { type ComponentProps, useRef } from 'react';
import { SearchedRows } from '#app/billing/page/searched-rows.tsx';
import { formatNumber } from '#app/foundation/text/money.ts';
import { PagingLine } from '#app/foundation/ui/lists/paging-line.tsx';
import type { LinePages } from './use-line-pages.ts';

type PagedLinesProps = Omit<ComponentProps<typeof SearchedRows>, 'list'> & { pages: LinePages };

/** One page of lines, and the way to the others. */
export function PagedLines({ pages, ...rows }: PagedLinesProps) {
  const { page, pageSize, total, busy, onPage } = pages.paging;
  const area = useRef<HTMLDivElement>(null);
  return (
    <div ref={area} className="flex flex-col gap-3">
      <SearchedRows list={pages} {...rows} />
      {total > pageSize && (
        <PagingLine
          page={page}
          pageSize={pageSize}
          total={total}
          busy={busy}
          onPage={(wanted) => {
            onPage(wanted);
            // The buttons stand under fifty lines, and another page is read from its first.
            area.current?.scrollIntoView({ block: 'start' });
          }}
          between={`Page ${page} of ${Math.ceil(total / pageSize)}`}
        >
          {`${formatNumber(total)} total entries`}
        </PagingLine>
      )}
    </div>
  );
}
