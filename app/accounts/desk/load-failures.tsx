import { Notice } from '#app/foundation/ui/notice.tsx';
import type { Desk } from './use-desk.ts';

/** Names what the desk couldn't get from the service, whatever tab is open. */
export function LoadFailures({ desk }: { desk: Desk }) {
  const lists = [
    desk.orders,
    desk.accounts,
    desk.cancellations,
    desk.upsells,
    desk.dispatches,
    desk.receipts,
    desk.receiptHistory,
  ];
  // What the service refuses is only told where nothing else stands in its place.
  const areas = new Set(lists.filter(({ error }) => error?.cause !== undefined).map(({ area }) => area));
  if (areas.size === 0) return null;
  return (
    <Notice tone="error">
      {[...areas].map((area) => (
        <p key={area}>{`${area} could not load. Please reload, or check the backend connection.`}</p>
      ))}
    </Notice>
  );
}
