import { LoaderCircle } from 'lucide-react';
import type { ReactNode } from 'react';
import { FailedLoad, type Load } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';

type SearchedRowsProps = {
  /** `isOutdated`: other rows are on their way. */
  list: Load & { isOutdated: boolean };
  /** What the list brings, in a sentence: "the invoices". */
  what: string;
  /** Nothing of it is to be shown; `empty` says so. What says it by itself needs neither. */
  isEmpty?: boolean;
  empty?: string;
  children: ReactNode;
};

/** The rows of a list, or why there are none. */
export function SearchedRows({ list, what, isEmpty, empty, children }: SearchedRowsProps) {
  if (!list.data) return list.error ? <FailedLoad loads={{ [what]: list }} /> : <Loading />;
  return (
    <>
      <FailedLoad loads={{ [what]: list }} />
      <div className="relative" aria-busy={list.isOutdated}>
        {isEmpty ? <p className="py-12 text-center text-slate-500">{empty}</p> : children}
        {/* Keeps presses off rows that are no longer asked for. A quick answer changes nothing before the eyes. */}
        {list.isOutdated && (
          <div className="absolute inset-0 bg-slate-50/80 transition-opacity delay-200 starting:opacity-0">
            <LoaderCircle
              className="sticky top-1/3 mx-auto my-8 size-10 animate-spin text-slate-400"
              aria-label="Loading"
            />
          </div>
        )}
      </div>
    </>
  );
}
