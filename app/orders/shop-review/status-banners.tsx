/*
 * Shows the banners above a shop order: one for its status, if that is approved, rejected or
 * cancelled, and a warning where its total doesn't add up. The two are decided apart, so an
 * approved order can carry the warning too. An order in another status with a right total shows
 * nothing. Missing names, dates and ERP fields become a dash, so a sentence stays whole.
 */
import { Link } from 'react-router';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { ShopifyInboxOrder } from './records.ts';
import { hasWrongTotal } from './shop-texts.ts';

/** What has become of the order, and whether its total is right. */
export function StatusBanners({ order }: { order: ShopifyInboxOrder }) {
  // These figures only fill the warning's text; whether it appears depends on `totalsMismatch`.
  const { totalPrice, itemsTotal, shippingCharge } = order;
  return (
    <>
      {order.status === 'APPROVED' && <Approved order={order} />}
      {order.status === 'REJECTED' && <Notice tone="error">{rejectedText(order)}</Notice>}
      {order.status === 'CANCELLED' && (
        <Notice tone="warning">
          Cancelled on Shopify{order.cancelReason && ` (${order.cancelReason})`} — this order can't be approved.
        </Notice>
      )}
      {hasWrongTotal(order) && (
        <Notice tone="warning">
          Shopify total {formatMoney(totalPrice, 'up-to-two')} doesn't equal items + shipping{' '}
          {formatMoney(itemsTotal + shippingCharge, 'up-to-two')} — check before approving.
        </Notice>
      )}
    </>
  );
}

function Approved({ order: { approvedByName, approvedAt, erpOrder } }: { order: ShopifyInboxOrder }) {
  return (
    <Notice tone="success">
      Approved by {approvedByName || '—'} on {formatDate(approvedAt, 'date time') || '—'} — ERP order{' '}
      {erpOrder?.orderNumber || '—'} ({erpOrder?.status || '—'}).{' '}
      <Link to="/orders" className="font-medium underline underline-offset-4">
        Go to Orders
      </Link>
    </Notice>
  );
}

function rejectedText({ rejectedByName, rejectedAt, rejectReason }: ShopifyInboxOrder): string {
  // An empty time takes the word "on" with it: "Rejected by —: wrong size".
  const time = formatDate(rejectedAt, 'date time');
  return `Rejected by ${rejectedByName || '—'}${time && ` on ${time}`}: ${rejectReason}`;
}
