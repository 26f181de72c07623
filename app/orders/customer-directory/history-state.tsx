import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import type { PurchaseHistory } from './use-purchases.ts';

/** Stands under the purchases that are known: whether more of them are on their way, or couldn't be loaded. */
export function HistoryState({ history: { rest, purchases } }: { history: PurchaseHistory }) {
  if (rest.error) return <FailedLoad loads={{ 'the purchase history': rest }} />;
  if (rest.isLoading) return <p role="status">Loading purchase history...</p>;
  return purchases.length === 0 && <p>No purchase history yet</p>;
}
