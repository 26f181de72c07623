import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import type { Desk } from './use-desk.ts';

export type Loaded = {
  area: string;
  isOpen: boolean;
  error: Error | null;
  /** Nothing else tells that the service refused. */
  tellsRefusal?: boolean;
  isReloading: boolean;
  reload: () => Promise<unknown>;
};

/** Names what the open tab, or the desk as a whole, couldn't get from the service. */
export function LoadFailures({ desk }: { desk: Desk }) {
  const lists: Loaded[] = [
    desk.orders,
    desk.accounts,
    desk.cancellations,
    desk.upsells,
    desk.receipts,
    desk.receiptHistory,
    ...desk.commission.failures,
    ...Object.values(desk.tabLoads),
  ];
  // What the service refuses is only told where nothing else stands in its place.
  const failed = lists.filter(
    ({ isOpen, error, tellsRefusal }) => isOpen && error && (tellsRefusal || error.cause !== undefined),
  );
  if (failed.length === 0) return null;
  const texts = new Set(
    failed.map(({ area, error }) =>
      `${area} could not load. Please reload, or check the backend connection. ${error?.message ?? ''}`.trim(),
    ),
  );
  const reload = () => {
    for (const list of failed) list.reload();
  };
  return (
    <RetryNotice busy={failed.some(({ isReloading }) => isReloading)} onRetry={reload}>
      {[...texts].map((text) => (
        <p key={text}>{text}</p>
      ))}
    </RetryNotice>
  );
}
