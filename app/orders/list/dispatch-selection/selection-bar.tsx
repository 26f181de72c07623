/*
 * Sums up the ticked orders and passes them on for booking. The ticked set counts all that were
 * chosen, while orders holds those that can be booked from the present list; the bar tells the
 * person the difference, and adds up and books only the latter. The selection itself lives in the
 * hook whose result is passed in, so nothing is remembered here.
 */
import { Truck } from 'lucide-react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { footBar, headBar } from '#app/foundation/ui/page/edge-bars.ts';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { COMES_UNASKED } from '#app/foundation/ui/presses/comes-unasked.ts';
import type { Batch } from '#app/orders/list/dispatch/batch.ts';
import { findBookingProblem } from './selection.ts';
import type { useDispatchSelection } from './use-dispatch-selection.ts';

type SelectionBarProps = {
  /**
   * Typed by the hook's result, so a change there shows up here when types are checked.
   */
  selection: ReturnType<typeof useDispatchSelection>;
  /**
   * Called only when findBookingProblem has found nothing.
   */
  onBook: (batch: Batch) => void;
};

/**
 * The orders that are ticked to leave together, and what can be done with them. It stays in sight above a long list, and
 * on phones under it, where it moves no box away from the next tap.
 */
export function SelectionBar({ selection, onBook }: SelectionBarProps) {
  const { ticked, orders, orderIds, message, clear } = selection;
  // Decides which of the two bar refs is attached, the one for the foot of the page or the one for
  // its head.
  const isPhone = usePhoneLayout();
  const book = () => {
    // Checked on the press and not while drawing, so the button stays usable and can tell the
    // person what stands in the way.
    const problem = findBookingProblem(orders);
    if (problem) showMessage(problem);
    else onBook({ orders, orderIds });
  };
  // Only what the list shows is booked; a search may hide the rest.
  const count = orders.length || ticked.size;
  // With 5 ticked and 3 in the list, the bar says 3 selected and "2 more not in this list". With
  // none in the list the count falls back to 5 and "more" is left out, since the note is then
  // about all of them.
  const hiddenCount = ticked.size - orders.length;
  // Number is needed for a balance that comes as text: adding "100" and "50" to 0 unconverted
  // would give "010050" and not 150. Orders outside the list aren't in the sum, so it is 0 when
  // none are shown.
  const balance = orders.reduce((sum, { balanceDue }) => sum + Number(balanceDue), 0);
  // The outer element stays in place even with no message and no ticks, and empty:hidden takes it
  // out of sight. That works only while it has no content at all, so don't add a child that is
  // always drawn.
  return (
    <div
      ref={isPhone ? footBar : headBar}
      className="layer-page sticky flex flex-col gap-1 bg-slate-50 empty:hidden desk:top-(--page-top) phone:bottom-(--page-bottom) phone:order-last phone:pb-2"
    >
      {message && <Notice tone="error">{message}</Notice>}
      {ticked.size > 0 && (
        <div
          style={COMES_UNASKED}
          className="flex items-center gap-x-4 gap-y-2 rounded-xl border border-indigo-200 bg-indigo-50 px-3 py-1.5 text-indigo-950 phone:flex-wrap"
        >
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
