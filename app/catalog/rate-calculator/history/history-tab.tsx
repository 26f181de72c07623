/*
 * Lists the saved quotes held in the shared calculator state, one card for each. It starts no load
 * when it is drawn; here only the Refresh button asks for one.
 */
import type { ReactNode } from 'react';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { HistoryCard } from './history-card.tsx';

/** Every quote that was saved, ready to be sent again. */
export function HistoryTab() {
  const { history } = useCalculator();
  // Until a first answer entries may be missing, so the remark about no quotes asks for a length
  // of exactly 0. The loading remark shows only without entries, so a refresh leaves the present
  // list on the screen. After a failure the notice replaces both remarks, above whatever entries
  // are still held.
  const { entries, isLoading, hasFailed } = history;
  return (
    <div className="mx-auto flex max-w-3xl flex-col gap-3">
      <div className="flex items-center justify-between gap-4">
        <div>
          <h2 className="font-semibold text-base text-slate-900">Quote History</h2>
          <p className="text-slate-500">All saved quotes — latest first</p>
        </div>
        <Button boxes="unused" busy={isLoading} onClick={history.load}>
          Refresh
        </Button>
      </div>
      {hasFailed && <Notice tone="error">Could not load the history.</Notice>}
      {entries?.map((entry) => (
        <Boundary key={entry.id}>
          <HistoryCard entry={entry} />
        </Boundary>
      ))}
      {isLoading && !entries?.length && !hasFailed && <Remark>Loading history...</Remark>}
      {!isLoading && entries?.length === 0 && !hasFailed && (
        <Remark>No quotes yet. Calculate a quote — it will appear here automatically.</Remark>
      )}
    </div>
  );
}

function Remark({ children }: { children: ReactNode }) {
  return <p className="py-10 text-center text-slate-500">{children}</p>;
}
