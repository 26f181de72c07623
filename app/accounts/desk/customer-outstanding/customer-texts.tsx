/*
 * Renders the parts of a customer that need more than plain text: the identity, the coloured
 * balance and the status pills. The statuses come as one joined text, which `entriesOf` splits
 * before each code gets a badge with its label from a table.
 */
import { DESK_ITEM_STAGE_LABELS, DESK_ORDER_STATUS_LABELS } from '#app/accounts/records/status-labels.ts';
import { balanceTone } from '#app/business/money/balance-tone.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { type CustomerOutstanding, entriesOf, type OutstandingOrderShipment } from './records.ts';

/** Who owes, how to reach them, and what is special about their orders. */
export function CustomerIdentity({
  customer,
  shipments,
}: {
  customer: CustomerOutstanding;
  shipments: readonly OutstandingOrderShipment[];
}) {
  // `Number` takes a missing credit too: null gives 0 and undefined gives NaN, and neither is
  // above 0, so no badge is drawn. Phone and email are joined with `||`, so an empty text also
  // falls through to the next.
  const { customerName, customerPhone, customerEmail, creditAmount, creditOrderNumbers } = customer;
  // Counts shipments, not customers: two booked out of three show "2 COD booked", and none shows
  // no line.
  const bookedCount = shipments.filter(({ isCourierBooked }) => isCourierBooked).length;
  return (
    <div className="min-w-0 break-words">
      <p className="flex flex-wrap items-center gap-x-2 gap-y-1">
        <span className="min-w-0 font-semibold">{customerName}</span>
        {Number(creditAmount) > 0 && (
          <Badge tone="amber" title={`On credit: ${creditOrderNumbers}`}>
            Credit {formatMoney(creditAmount)}
          </Badge>
        )}
      </p>
      <p className="text-slate-500 text-xs">{customerPhone || customerEmail || 'No contact'}</p>
      {bookedCount > 0 && <p className="text-green-800 text-xs">{formatNumber(bookedCount)} COD booked</p>}
    </div>
  );
}

const BALANCE_LOOK = { red: 'text-red-700', green: 'text-green-700', blue: 'text-blue-700' } as const;

export function OutstandingAmount({ amount }: { amount: number }) {
  return (
    <span className={`font-semibold tabular-nums ${BALANCE_LOOK[balanceTone(amount)]}`}>{formatMoney(amount)}</span>
  );
}

export function OrderStatusPills({ orderStatuses }: CustomerOutstanding) {
  // A missing or empty list gives no pills. The code is the key, so a list should name each status
  // once.
  return entriesOf(orderStatuses).map((code) => <CodeBadge key={code} code={code} table={DESK_ORDER_STATUS_LABELS} />);
}

export function ProductStatusPills({ productStatuses }: CustomerOutstanding) {
  return entriesOf(productStatuses).map((code) => <CodeBadge key={code} code={code} table={DESK_ITEM_STAGE_LABELS} />);
}
