/*
 * Draws one order that waits for approval, from its head through lines and receipts to the money
 * and the two buttons. The check is worked out once for each drawing and handed to the warnings,
 * the advance and the Approve button, so that they agree with each other. The card keeps no state:
 * decisions and the editing of a receipt go up through callbacks. As it is memoised, it is drawn
 * again only when one of its props is a different value, so a changed order has to arrive as a new
 * object.
 */
import { memo } from 'react';
import type { ReceiptEditing } from '#app/accounts/desk/receipt-editor/use-receipt-editing.ts';
import { ItemBox } from '#app/business/orders/item-box.tsx';
import { formatMoney } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { type ApprovalCheck, checkOrder } from './approval-check.ts';
import { OrderLineCards, OrderLineTable } from './order-lines.tsx';
import { OrderReceipts } from './order-receipts.tsx';
import { OrderWarnings } from './order-warnings.tsx';
import type { PendingApprovalOrder } from './records.ts';

type OrderCardProps = {
  order: PendingApprovalOrder;
  /**
   * A function that is asked by receipt id. Since memo compares it by identity, the Edit buttons
   * only follow a saving receipt if a new function comes in when the answer changes.
   */
  isSaving: ReceiptEditing['isSaving'];
  onEditReceipt: ReceiptEditing['open'];
  isSuperAdmin: boolean;
  isCompact: boolean;
  /**
   * Already the answer for this one order, so a decision on one card leaves this prop of the
   * others as it was.
   */
  isBusy: boolean;
  /**
   * Both callbacks are given the order, so the same function can serve every card and needn't be
   * made anew for each, which would defeat memo.
   */
  onApprove: (order: PendingApprovalOrder) => void;
  onReject: (order: PendingApprovalOrder) => void;
};

/** All that is looked at before an order goes to production. */
export const OrderCard = memo(function OrderCard(props: OrderCardProps) {
  const { order, isSuperAdmin, isCompact, isBusy, onApprove, onReject } = props;
  const check = checkOrder(order, isSuperAdmin);
  // Either component takes the same lines, so the choice between cards and table is made once,
  // here.
  const Lines = isCompact ? OrderLineCards : OrderLineTable;
  // Approve goes by mayApprove alone. With 30 % paid, all receipts verified and all costs known,
  // it can be pressed, and the hint about the low advance is only its tooltip. Reject doesn't
  // depend on the check. Notes made of blanks leave no box.
  return (
    <article
      aria-label={order.orderNo}
      className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      <OrderHead order={order} isCompact={isCompact} />
      {order.notes?.trim() && (
        <section className="rounded-lg bg-slate-50 px-3 py-2">
          <h3 className="font-semibold text-slate-600 text-xs">Order Notes</h3>
          <p className="whitespace-pre-line break-words">{order.notes}</p>
        </section>
      )}
      <ItemBox count={order.items.length}>
        <Lines lines={order.items} />
      </ItemBox>
      <OrderReceipts order={order} isSaving={props.isSaving} onEdit={props.onEditReceipt} />
      <OrderWarnings check={check} isSuperAdmin={isSuperAdmin} isCompact={isCompact} />
      <footer className="flex flex-wrap items-center gap-x-4 gap-y-2 border-slate-100 border-t pt-3">
        <OrderMoney order={order} check={check} />
        <div className="ml-auto flex gap-2 phone:w-full phone:*:flex-1">
          <Button onClick={() => onReject(order)}>Reject</Button>
          <Button
            tone="primary"
            disabled={!check.mayApprove}
            busy={isBusy}
            title={check.hint}
            onClick={() => onApprove(order)}
          >
            Approve
          </Button>
        </div>
      </footer>
    </article>
  );
});

function OrderHead({ order, isCompact }: { order: PendingApprovalOrder; isCompact: boolean }) {
  const { customerGstNumber, customerAddress } = order;
  // The total stands in the head only where there is room; the footer shows it in either layout.
  return (
    <header className="flex items-start gap-3">
      <div className="flex min-w-0 flex-1 flex-wrap items-center gap-x-3 gap-y-1">
        <h2 className="font-semibold text-base">{order.orderNo}</h2>
        {order.isTest && (
          <Badge tone="purple">
            <span className="whitespace-normal">
              {isCompact ? 'TEST · no billing impact' : 'TEST — approving/rejecting this has no billing impact'}
            </span>
          </Badge>
        )}
        <Badge tone={orderAgeTone(order.orderDate)}>{orderAgeText(order.orderDate)}</Badge>
        <span className="min-w-0 font-medium">{order.customerName}</span>
        {order.customerPhone && <span className="text-slate-600">{order.customerPhone}</span>}
        {customerGstNumber && (
          <span className="text-slate-600" title="Customer GSTIN">
            GST: {customerGstNumber}
          </span>
        )}
        {customerAddress && <span className="min-w-0 break-words text-slate-600">📍 {customerAddress}</span>}
        {order.salesAgentName && <Badge tone="blue">{order.salesAgentName}</Badge>}
      </div>
      {!isCompact && <span className="font-semibold text-lg tabular-nums">{formatMoney(order.totalAmount)}</span>}
    </header>
  );
}

/**
 * The percentage is taken from the check and not worked out from the figures beside it, because an
 * advance counted by the service goes before paid over total. It is rounded for display only: 39.6
 * reads "40% advance" but is red, as the limit is held against the exact figure.
 */
function OrderMoney({ order, check }: { order: PendingApprovalOrder; check: ApprovalCheck }) {
  // The balance is shown as it came, not as total less paid.
  const { totalAmount, totalPaid, balanceDue } = order;
  return (
    <>
      <span>
        Total: <strong className="tabular-nums">{formatMoney(totalAmount)}</strong>
      </span>
      <span>
        Paid:{' '}
        <strong className={classNames('tabular-nums', totalPaid > 0 && 'text-green-700')}>
          {formatMoney(totalPaid)}
        </strong>
      </span>
      <span>
        Balance: <strong className="text-red-700 tabular-nums">{formatMoney(balanceDue)}</strong>
      </span>
      <span className={classNames('font-medium', check.isBelowAdvance ? 'text-red-700' : 'text-green-700')}>
        {`${Math.round(check.advancePct)}% advance`}
      </span>
    </>
  );
}
