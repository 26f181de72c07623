import { PagingLine } from '#app/foundation/ui/lists/paging-line.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import type { Debit } from './records.ts';

const PAGE_SIZE = 50;

/** A long list in pages. When it shrinks, the last page that is left shows. */
export function usePages(debits: readonly Debit[], name: string) {
  const [wanted, open] = useListView(name, 1);
  const page = Math.min(wanted, Math.max(1, Math.ceil(debits.length / PAGE_SIZE)));
  return { page, open, total: debits.length, shown: debits.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE) };
}

export function DebitPages({ pages: { page, total, open } }: { pages: ReturnType<typeof usePages> }) {
  return <PagingLine page={page} pageSize={PAGE_SIZE} total={total} onPage={open} />;
}
