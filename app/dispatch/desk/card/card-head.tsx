/*
 * Draws the head of an order's card: who it is for, how old it is, how it is paid, and the button
 * that marks it as dispatched. It works nothing out itself. Texts and tones come from helpers, and
 * the press goes to the caller with the whole order.
 */
import { PackageCheck } from 'lucide-react';
import { balanceTone } from '#app/business/money/balance-tone.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { COURIER_CHARGE_TITLE, formatWholeRupees, paymentTag } from './order-texts.ts';

/**
 * The caller decides when the card rests; here that only disables the button.
 */
type CardHeadProps = {
  order: DispatchQueueOrder;
  /** Something of the order is on its way out. */
  isResting: boolean;
  onMarkDispatched: (order: DispatchQueueOrder) => void;
};

/**
 * The quoted charge and the balance are compared with null, so an amount of 0 still gets its badge
 * and only an unknown one is left out. Name of the agent and the sample mark are left out when
 * empty or false.
 */
export function CardHead({ order, isResting, onMarkDispatched }: CardHeadProps) {
  const { orderNo, orderDate, isSample, customerName, salesAgentName, courierChargeQuoted, balanceDue } = order;
  // Text, tone and title are taken from one result, so they can't disagree. A COD order of 1250.4
  // shows "COD ₹1,250"; credit also brings a title that says not to collect payment.
  const payment = paymentTag(order);
  return (
    <div className="flex flex-wrap items-center gap-x-4 gap-y-2 border-slate-200 border-b bg-slate-50 px-4 py-2.5 phone:px-3">
      <div className="flex min-w-0 flex-1 basis-80 flex-wrap items-center gap-1.5 phone:basis-full">
        <h2 className="font-bold text-base text-slate-900">{orderNo}</h2>
        <Badge tone={orderAgeTone(orderDate)} title="Order age">
          {orderAgeText(orderDate)}
        </Badge>
        {isSample && <Badge tone="violet">📦 SAMPLE</Badge>}
        <span className="min-w-0 break-words font-medium text-slate-800">{customerName}</span>
        {salesAgentName && <Badge>👤 {salesAgentName}</Badge>}
        <Badge tone={payment.tone} title={payment.title}>
          {payment.text}
        </Badge>
        {courierChargeQuoted !== null && (
          <Badge tone="sky" title={COURIER_CHARGE_TITLE}>
            🚚 {formatWholeRupees(courierChargeQuoted)}
          </Badge>
        )}
      </div>
      <div className="flex flex-wrap items-center gap-2 phone:w-full phone:justify-between">
        {balanceDue !== null && (
          <Badge tone={balanceTone(balanceDue)} title="Balance due on this order">
            Balance: {formatWholeRupees(balanceDue)}
          </Badge>
        )}
        <Button
          boxes="unused"
          small
          className="phone:ml-auto"
          title="Already booked in Bigship? Mark as dispatched"
          disabled={isResting}
          onClick={() => onMarkDispatched(order)}
        >
          <PackageCheck className="size-4" aria-hidden /> Mark Dispatched
        </Button>
      </div>
    </div>
  );
}
