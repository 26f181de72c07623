import { Notice } from '#app/foundation/ui/notice.tsx';
import type { PipeBoard } from '#app/order-pipe/records/board.ts';

/** Tells of the orders that pass a hidden stage by themselves, and of those that can't. */
export function AutoSkipBanner({ board: { columns, autoSkip } }: { board: PipeBoard }) {
  const waiting = autoSkip?.waiting ?? [];
  if (waiting.length === 0) return null;
  const stage = columns.find((column) => column.autoSkip)?.label ?? 'Pending Dispatch Approval';
  const stuck = waiting.filter(({ reason }) => reason);
  if (stuck.length === 0) {
    return (
      <Notice tone="news">
        {waiting.length} {waiting.length === 1 ? 'order is' : 'orders are'} passing through "{stage}". It's removed, so
        they're approved automatically within about a minute.
      </Notice>
    );
  }
  const isOne = stuck.length === 1;
  return (
    <Notice tone="error">
      <strong>
        {stuck.length} {isOne ? 'order' : 'orders'}
      </strong>{' '}
      couldn't skip "{stage}"{' '}
      {isOne
        ? 'and is waiting. Approve it in Accounts, or fix the reason:'
        : 'and are waiting. Approve them in Accounts, or fix the reason:'}
      <ul className="list-disc pl-5">
        {stuck.map(({ orderId, orderNumber, customerName, reason }) => (
          <li key={orderId}>
            #{orderNumber} {customerName}: {reason}
          </li>
        ))}
      </ul>
    </Notice>
  );
}
