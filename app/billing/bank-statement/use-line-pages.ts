/*
 * Asks for the lines of the statement's account in pages of 50, narrowed by the filters. A change
 * of lines alters the key, while `imports` is passed on as the sign to start over.
 */
import { useNumberedPages } from '#app/foundation/service/use-numbered-pages.ts';
import { OPENS_LOGIN } from './bank-fetch.ts';
import { readLinePage } from './records.ts';
import { statementQuery } from './statement-query.ts';
import type { Statement } from './use-statement.ts';

export type LinePages = ReturnType<typeof useLinePages>;

/** The lines of the chosen account, page by page. An import begins with the first page. */
export function useLinePages(
  { accountNumber, changes, imports }: Statement,
  filters: Record<string, string>,
  isOpen: boolean,
) {
  // Null means that the account isn't known yet, and nothing is asked for. An account of '' does
  // ask, but `statementQuery` drops the empty field.
  const view = accountNumber === null ? null : statementQuery({ accountNumber, ...filters });
  return useNumberedPages(
    view === null ? null : (page) => `/bank-statement/transactions?page=${page}&limit=50&${view}`,
    {
      ...OPENS_LOGIN,
      accept: readLinePage,
      enabled: isOpen,
      key: [changes],
      startOver: imports,
      keepPrevious: accountNumber ?? false,
    },
  );
}
