import { useCallback, useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { OPENS_LOGIN } from './bank-fetch.ts';
import { readLinePage } from './records.ts';
import { statementQuery } from './statement-query.ts';
import { useLastGood } from './use-last-good.ts';
import type { Statement } from './use-statement.ts';

export const PAGE_SIZE = 50;

export type LinePages = ReturnType<typeof useLinePages>;

/**
 * The lines of the chosen account, page by page. Other filters, another account, an import and a tab that is opened
 * again begin with the first page.
 */
export function useLinePages(
  { accountNumber, changes, imports }: Statement,
  filters: Record<string, string>,
  isOpen: boolean,
) {
  const view = accountNumber === null ? null : statementQuery({ accountNumber, ...filters });
  const subject = `${imports} ${view}`;
  const [place, setPlace] = useState({ subject, isOpen, page: 1 });
  if (place.subject !== subject || place.isOpen !== isOpen) {
    const isSame = place.subject === subject && !isOpen;
    setPlace({ subject, isOpen, page: isSame ? place.page : 1 });
  }
  const { page } = place;

  const accept = useCallback(
    (answer: Parameters<typeof readLinePage>[0]) => ({ ...readLinePage(answer), page }),
    [page],
  );
  const load = useServiceData(
    view === null ? null : `/bank-statement/transactions?page=${page}&limit=${PAGE_SIZE}&${view}`,
    { ...OPENS_LOGIN, accept, enabled: isOpen, key: [changes] },
  );

  // The last line of the last page has been dealt with: the page before is now the last one.
  const lastPage = Math.ceil((load.data?.total ?? 0) / PAGE_SIZE);
  const isPastEnd = load.data?.lines.length === 0 && lastPage > 0 && page > lastPage;
  if (isPastEnd) setPlace({ ...place, page: lastPage });

  const data = useLastGood(accountNumber, isPastEnd ? undefined : load.data);
  return {
    ...load,
    data,
    /** Other rows may come. */
    isOutdated: load.isReloading && data !== undefined,
    /** Opens a page, or tries again to open it. */
    openPage: (wanted: number) => (wanted === page ? load.reload() : setPlace({ ...place, page: wanted })),
  };
}
