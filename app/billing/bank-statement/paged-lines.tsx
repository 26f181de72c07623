import { type ComponentProps, useRef } from 'react';
import { SearchedRows } from '#app/billing/page/searched-rows.tsx';
import { formatNumber } from '#app/foundation/text/money.ts';
import { PagingLine } from '#app/foundation/ui/paging-line.tsx';
import { type LinePages, PAGE_SIZE } from './use-line-pages.ts';

type PagedLinesProps = Omit<ComponentProps<typeof SearchedRows>, 'list'> & { pages: LinePages };

/** One page of lines, and the way to the others. */
export function PagedLines({ pages, ...rows }: PagedLinesProps) {
  const { data, isReloading, openPage } = pages;
  const area = useRef<HTMLDivElement>(null);
  return (
    <div ref={area} className="flex scroll-mt-[calc(var(--page-top)+0.5rem)] flex-col gap-3">
      <SearchedRows list={pages} {...rows} />
      {data && data.total > PAGE_SIZE && (
        <PagingLine
          page={data.page}
          pageSize={PAGE_SIZE}
          total={data.total}
          busy={isReloading}
          onPage={(page) => {
            openPage(page);
            // The buttons stand under fifty lines, and another page is read from its first.
            area.current?.scrollIntoView({ block: 'start' });
          }}
          between={`Page ${data.page} of ${Math.ceil(data.total / PAGE_SIZE)}`}
        >
          {`${formatNumber(data.total)} total entries`}
        </PagingLine>
      )}
    </div>
  );
}
