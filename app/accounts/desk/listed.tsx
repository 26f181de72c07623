import { CircleCheck } from 'lucide-react';
import type { ReactNode } from 'react';
import type { Load } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { NotLoaded } from './not-loaded.tsx';

type ListedProps<Row> = {
  list: Load & { data: Row[] | undefined };
  /** What the list brings, in a sentence: "the orders". */
  what: string;
  /** Said of an empty list: "No orders pending approval". */
  empty: string;
  children: (rows: Row[]) => ReactNode;
};

/**
 * The body of a tab that shows one list: its rows, or why there are none.
 *
 *     <Listed list={desk.receipts} what="the receipts" empty="No receipts pending">
 *       {(receipts) => <ReceiptTable receipts={receipts} />}
 *     </Listed>
 */
export function Listed<Row>({ list, what, empty, children }: ListedProps<Row>) {
  if (list.data && list.data.length > 0) return children(list.data);
  if (list.data) {
    return (
      <p className="flex flex-col items-center gap-2 py-12 text-slate-500">
        <CircleCheck className="size-8 text-green-600" aria-hidden />
        {empty}
      </p>
    );
  }
  return list.error ? <NotLoaded list={list} what={what} /> : <Loading />;
}
