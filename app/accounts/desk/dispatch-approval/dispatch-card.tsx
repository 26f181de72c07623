/*
 * Draws one pending order as a folding card: a summary line that stays readable when folded, and a
 * body with customer, money, goods, files, notes and the two decisions. The order is handed down
 * unchanged to the boxes, which pick their own fields from it. Whether the card is open or busy is
 * decided by the parent, and clicks only go back to it through the callbacks.
 */
import { balanceTone } from '#app/business/money/balance-tone.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FoldingCard } from '#app/foundation/ui/lists/folding-card.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import { AttachedFileTile } from './attached-file-tile.tsx';
import { DispatchLines } from './dispatch-lines.tsx';
import { financialLines, paymentTypeTone } from './dispatch-texts.ts';
import type { PendingDispatchOrder } from './records.ts';

/**
 * The card holds none of this itself, so the parent can fold one card when another opens.
 */
type DispatchCardProps = {
  order: PendingDispatchOrder;
  isOpen: boolean;
  /**
   * Asks for a change only; the card stays as it is until the parent passes another isOpen.
   */
  onToggle: () => void;
  /** It is being approved or rejected. */
  isBusy: boolean;
  /**
   * Called on the click itself, without a question from the card.
   */
  onApprove: () => void;
  /**
   * Announces the wish to reject and carries no reason; the parent has to ask for one before it
   * sends anything.
   */
  onReject: () => void;
};

/**
 * While isBusy holds, Reject is disabled and Approve shows that it is working, so both buttons
 * follow the one flag whichever decision is under way.
 */
export function DispatchCard({ order, isOpen, onToggle, isBusy, onApprove, onReject }: DispatchCardProps) {
  const isCompact = useCompactLayout();
  // All three may be null or empty, and either way their part of the card is left out. The row for
  // files appears as soon as one of the two is there.
  const { dispatchProductPhoto: photo, dispatchBillPhoto: bill, notes } = order;
  return (
    <FoldingCard summary={<Summary order={order} />} isOpen={isOpen} onToggle={onToggle}>
      <div className="grid grid-cols-2 items-start gap-3 phone:grid-cols-1">
        <CustomerBox order={order} />
        <FinancialsBox order={order} />
      </div>
      <DispatchLines items={order.items} isCompact={isCompact} />
      {(photo || bill) && (
        <div className="flex flex-wrap gap-4">
          {photo && <AttachedFileTile label="Product Photo" file={photo} />}
          {bill && <AttachedFileTile label="Bill" file={bill} />}
        </div>
      )}
      {notes && (
        <section className="rounded-lg border border-amber-200 bg-amber-50 px-3 py-2">
          <h3 className="font-semibold text-amber-900 text-xs">Agent Notes</h3>
          <p className="whitespace-pre-line break-words">{notes}</p>
        </section>
      )}
      <div className="flex justify-end gap-2 phone:grid phone:grid-cols-2">
        <Button disabled={isBusy} onClick={onReject}>
          Reject
        </Button>
        <Button tone="primary" busy={isBusy} onClick={onApprove}>
          Approve Dispatch
        </Button>
      </div>
    </FoldingCard>
  );
}

/**
 * Two ages can stand side by side: one counts from the order date, the other from when the
 * dispatch was submitted. An order ten days old that was submitted yesterday shows both, each
 * coloured by its own date. The second is left out without a submission date, whereas the balance
 * is shown even when it is 0.
 */
function Summary({ order }: { order: PendingDispatchOrder }) {
  const { orderNo, isTest, orderDate, dispatchSubmittedAt, customerName, salesAgentName, paymentType } = order;
  return (
    <span className="flex min-w-0 flex-1 flex-wrap items-center justify-between gap-x-3 gap-y-1.5">
      <span className="flex min-w-0 flex-wrap items-center gap-1.5">
        <span className="font-bold text-base">{orderNo}</span>
        {isTest && <Badge tone="purple">TEST</Badge>}
        <Badge tone={orderAgeTone(orderDate)} title="Order age">
          {orderAgeText(orderDate)}
        </Badge>
        {dispatchSubmittedAt && (
          <Badge tone={orderAgeTone(dispatchSubmittedAt)} title="Time waiting in dispatch approval">
            In approval: {orderAgeText(dispatchSubmittedAt)}
          </Badge>
        )}
        <span className="min-w-0 break-words font-medium">{customerName}</span>
        {salesAgentName && <Badge>{salesAgentName}</Badge>}
        {paymentType && <Badge tone={paymentTypeTone(paymentType)}>{paymentType}</Badge>}
      </span>
      <Badge tone={balanceTone(order.balanceDue)}>Balance: {formatMoney(order.balanceDue)}</Badge>
    </span>
  );
}

function CustomerBox({ order }: { order: PendingDispatchOrder }) {
  const { customerPhone, salesAgentName } = order;
  // With || an empty shipping address also falls back to the customer's, which ?? would not do.
  // The decisions hook picks the address the same way, so keep the two alike.
  const address = order.shippingAddress || order.customerAddress;
  return (
    <section className="min-w-0 rounded-lg border border-slate-200 px-3 py-2">
      <h3 className="font-semibold text-slate-600 text-xs">Customer</h3>
      <div className="flex flex-col gap-0.5 break-words">
        {customerPhone && <p>📞 {customerPhone}</p>}
        {address && <p>📍 {address}</p>}
        {salesAgentName && <p>Agent: {salesAgentName}</p>}
      </div>
    </section>
  );
}

/**
 * Takes its rows in the order financialLines gives them. Labels double as React keys, so two lines
 * of one order must not share a label. The balance badge gets its colour from the number in the
 * order, since the line itself carries only finished text.
 */
function FinancialsBox({ order }: { order: PendingDispatchOrder }) {
  return (
    <section className="rounded-lg border border-slate-200 px-3 py-2">
      <h3 className="font-semibold text-slate-600 text-xs">Financials</h3>
      <dl>
        {financialLines(order).map(({ label, text, isBalance }) => (
          <div key={label} className="flex items-center justify-between gap-3 py-0.5">
            <dt className="text-slate-600">{label}</dt>
            <dd className="font-medium tabular-nums">
              {isBalance ? <Badge tone={balanceTone(order.balanceDue)}>{text}</Badge> : text}
            </dd>
          </div>
        ))}
      </dl>
    </section>
  );
}
