import { Truck } from 'lucide-react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { headBar } from '#app/foundation/ui/edge-bars.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { Batch } from '#app/orders/list/dispatch/batch.ts';
import { findBookingProblem } from './selection.ts';
import type { useDispatchSelection } from './use-dispatch-selection.ts';

type SelectionBarProps = {
  selection: ReturnType<typeof useDispatchSelection>;
  onBook: (batch: Batch) => void;
};

/** The orders that are ticked to leave together, and what can be done with them. It stays in sight above a long list. */
export function SelectionBar({ selection, onBook }: SelectionBarProps) {
  const { ticked, orders, orderIds, message, clear } = selection;
  const book = () => {
    const problem = findBookingProblem(orders);
    if (problem) showMessage(problem);
    else onBook({ orders, orderIds });
  };
  // Only what the list shows is booked; a search may hide the rest.
  const count = orders.length || ticked.size;
  const hiddenCount = ticked.size - orders.length;
  const balance = orders.reduce((sum, { balanceDue }) => sum + Number(balanceDue), 0);
  return (
    <div ref={headBar} className="layer-page sticky top-(--page-top) flex flex-col gap-1 bg-slate-50 empty:hidden">
      {message && <Notice tone="error">{message}</Notice>}
      {ticked.size > 0 && (
        <div className="flex items-center gap-x-4 gap-y-2 rounded-xl border border-indigo-200 bg-indigo-50 px-3 py-1.5 text-indigo-950 phone:flex-wrap">
          <p className="min-w-0 flex-1 basis-40 desk:truncate phone:break-words">
            <strong>
              {count} {count > 1 ? 'orders' : 'order'} selected
            </strong>
            {orders[0] && ` — ${orders[0].customerName}`}
            {hiddenCount > 0 && (
              <span className="block text-xs">
                {orders.length > 0 && `${hiddenCount} more `}not in this list, and so not booked
              </span>
            )}
          </p>
          <p className="tabular-nums">Balance: {formatMoney(balance)}</p>
          <div className="flex gap-2 phone:w-full phone:*:flex-1">
            <Button boxes="unused" onClick={clear}>
              Clear
            </Button>
            <Button boxes="unused" tone="primary" onClick={book}>
              <Truck className="size-4" aria-hidden /> Book Shipment
            </Button>
          </div>
        </div>
      )}
    </div>
  );
}
