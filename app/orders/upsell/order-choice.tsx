/*
 * Lets the user search the eligible orders and pick one, by pressing its row or by Enter in the
 * search box when a single order matches. The search text belongs to the caller, and the matches
 * are worked out from it on each render. Orders with an undecided request stay in the list with a
 * badge that says why, but neither way of picking accepts them.
 */
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { FormLoading } from '#app/orders/change-form/form-loading.tsx';
import { findOrders, statusText } from './order-words.ts';
import type { UpsellEligibleOrder } from './records.ts';

type OrderChoiceProps = {
  /**
   * Just the parts of the load that are read here; data and error can both be set, and then the
   * retry notice stands above the list.
   */
  orders: Pick<ServiceLoad<UpsellEligibleOrder[]>, 'data' | 'error' | 'isReloading' | 'reload'>;
  search: string;
  onSearch: (search: string) => void;
  onPick: (order: UpsellEligibleOrder) => void;
};

export function OrderChoice({
  orders: { data, error, isReloading, reload },
  search,
  onSearch,
  onPick,
}: OrderChoiceProps) {
  // Without data this is an empty list, so the hook below can run before the early return.
  const found = findOrders(data ?? [], search);
  const { shown, end } = useGrowingList(found, search);
  const pickOnly = () => {
    // Counts the matches in found, not in shown, which may hold only part of them. With no match
    // only is undefined, and with two or more others isn't empty, so Enter does nothing in both
    // cases.
    const [only, ...others] = found;
    // Enter doesn't go through the row's disabled button, so the waiting orders have to be kept
    // out here as well.
    if (only && others.length === 0 && !isWaiting(only)) onPick(only);
  };
  // After a first load that failed there is an error but no data: the form then shows the retry
  // notice instead of loading on.
  if (!data && !error) return <FormLoading />;
  return (
    <>
      {error && (
        <RetryNotice busy={isReloading} onRetry={reload}>
          Could not load your orders. Please retry.
        </RetryNotice>
      )}
      <FormSection title="Select Order">
        <SearchBox
          label="Search orders"
          placeholder="Search order no, customer or phone…"
          value={search}
          onChange={onSearch}
          onEnter={pickOnly}
        />
        {data && found.length === 0 && (
          <p className="py-2 text-slate-500">
            {data.length
              ? 'No orders match your search.'
              : 'No approved orders available to upsell. Only Approved / In Production / Ready for Dispatch orders with nothing dispatched can be upsold.'}
          </p>
        )}
        {found.length > 0 && (
          <div className="max-h-[360px] overflow-y-auto rounded-lg border border-slate-200">
            <ul className="divide-y divide-slate-100">
              {shown.map((order) => (
                <li key={order.id}>
                  <OrderRow order={order} onPick={() => onPick(order)} />
                </li>
              ))}
            </ul>
            <div ref={end} />
          </div>
        )}
      </FormSection>
    </>
  );
}

/** An order with a request that accounts hasn't decided yet can't be picked. */
function isWaiting({ upsellPending, cancellationPending }: UpsellEligibleOrder): boolean {
  return upsellPending || cancellationPending;
}

/**
 * The whole row is one button, and its disabled state follows the same isWaiting as Enter does. An
 * order with both requests shows both badges.
 */
function OrderRow({ order, onPick }: { order: UpsellEligibleOrder; onPick: () => void }) {
  const { orderNo, customerName, orderDate, grandTotal, upsellPending, cancellationPending } = order;
  return (
    <button
      type="button"
      disabled={isWaiting(order)}
      onClick={onPick}
      className="flex w-full flex-wrap items-center gap-x-3 gap-y-1 px-3 py-2.5 text-left enabled:hover:bg-slate-50 disabled:cursor-not-allowed disabled:text-slate-500 phone:min-h-11"
    >
      <span className="min-w-0 break-words">
        <strong>#{orderNo}</strong> · {customerName} · {formatDate(orderDate, 'short day month')}
      </span>
      {upsellPending && <Badge tone="amber">Upsell pending approval</Badge>}
      {cancellationPending && <Badge tone="red">Cancellation pending</Badge>}
      <span className="ml-auto tabular-nums">
        {statusText(order)} · {formatMoney(grandTotal)}
      </span>
    </button>
  );
}
