/*
 * Draws one order as a list item for the phone layout. A draft gets only its summary; any other
 * order gets a head with number, age, customer and balance, and below it, while `isOpen`, the
 * figures, items, actions and panels. The card keeps no state: whether it is open, selected or
 * shows panels comes in through props, and presses go out through `onToggle` and `view.actions`.
 * It is memoized, so it is drawn again only when one of those props changes identity.
 */
import { ChevronDown, ChevronUp } from 'lucide-react';
import { memo, type ReactNode } from 'react';
import { ItemBox } from '#app/business/orders/item-box.tsx';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { SelectionBox } from '#app/orders/list/dispatch-selection/selection-box.tsx';
import { ActionStrip } from '#app/orders/list/row-actions/action-strip.tsx';
import { CardItems } from './card-items.tsx';
import { MergedDraftSummary } from './merged-draft.tsx';
import { marginLook, marginText } from './order-figures.ts';
import { OrderMarks } from './order-marks.tsx';
import { OrderPanels } from './order-panels.tsx';
import type { OrderRowProps } from './order-row.ts';

/**
 * What every row gets, and what only a card needs. `OrderCards` supplies the two extra props.
 */
type OrderCardProps = OrderRowProps & {
  /**
   * Governs the body only; the head stays visible. Panels live in the body, so closing a card
   * hides them, but `showsPayments` and `showsJourney` are kept outside and bring them back when
   * it opens again.
   */
  isOpen: boolean;
  /** Opens and closes it by its head; absent where all cards are open. */
  onToggle?: (orderId: string) => void;
};

/** An order on a phone. */
export const OrderCard = memo(function OrderCard({ isSelected, isOpen, onToggle, ...props }: OrderCardProps) {
  // `props` holds what is left after the selection and the opening are taken out, and goes on
  // whole to `ActionStrip` and `OrderPanels`.
  const { order, view } = props;
  const { isDispatchTab, rights, actions } = view;
  // Must come before the rest: a draft has no head to press, no selection box and no actions.
  if (order.draft) {
    return (
      <li className="rounded-xl border border-slate-200 bg-white p-3">
        <MergedDraftSummary order={order} draft={order.draft} />
      </li>
    );
  }
  // The selection box stands beside the head, not in it, because the head can be a button and HTML
  // allows no control inside another. A missing `onToggle` is passed on as undefined and not
  // wrapped in a function, since `Head` decides by its absence.
  return (
    <li
      className={classNames(
        'overflow-clip rounded-xl border bg-white',
        isSelected ? 'border-indigo-500 ring-2 ring-indigo-300' : 'border-slate-200',
      )}
    >
      <div className="flex items-center bg-slate-50">
        {isDispatchTab && (
          <span className="-mr-2 pl-1">
            <SelectionBox order={order} isSelected={isSelected} onToggle={actions.toggleSelection} />
          </span>
        )}
        <Head isOpen={isOpen} onToggle={onToggle && (() => onToggle(order.id))}>
          <span className="flex min-w-0 flex-1 flex-col gap-0.5">
            <span className="flex flex-wrap items-center gap-1.5">
              <strong className="font-bold text-slate-900">{order.orderNo}</strong>
              <OrderMarks {...order} />
              <Badge tone={orderAgeTone(order.date)}>{orderAgeText(order.date)}</Badge>
            </span>
            <span className="font-medium text-slate-800">{order.customerName}</span>
            {isOpen && (
              <span className="text-slate-500 text-xs">
                {formatDate(order.date, 'day month')} · {order.customerPhone || 'No phone'}
              </span>
            )}
          </span>
          <span className="shrink-0 text-right">
            <span className="block text-slate-500 text-xs">Balance</span>
            <span className="font-semibold text-red-700 tabular-nums">{formatMoney(order.balanceDue)}</span>
          </span>
        </Head>
      </div>
      {isOpen && (
        <div className="flex flex-col gap-3 p-3">
          <Figures order={order} view={view} />
          {order.salesAgentName && (
            <span className="-mt-1">
              <Badge>{order.salesAgentName}</Badge>
            </span>
          )}
          <ItemBox count={order.itemDetails?.length}>
            <CardItems order={order} editsItems={rights.editsItems} />
          </ItemBox>
          <ActionStrip {...props} />
          <OrderPanels {...props} layout="card" />
        </div>
      )}
    </li>
  );
});

/**
 * A button with a chevron where the card can be opened and closed, otherwise a plain block with
 * the same classes, so that nothing looks pressable that isn't. `aria-expanded` is set only on the
 * button.
 */
function Head({ isOpen, onToggle, children }: { isOpen: boolean; onToggle?: () => void; children: ReactNode }) {
  const look = 'flex min-w-0 flex-1 items-center gap-3 px-3 py-2.5 text-left';
  if (!onToggle) return <div className={look}>{children}</div>;
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <button type="button" aria-expanded={isOpen} onClick={onToggle} className={look}>
      {children}
      <Chevron className="size-5 shrink-0 text-slate-500" aria-hidden />
    </button>
  );
}

/**
 * Margin and commission appear only with the matching right. The table hides its columns by the
 * same two rights.
 */
function Figures({ order, view: { rights } }: Pick<OrderRowProps, 'order' | 'view'>) {
  // A margin of 20 reads "20.0%" in amber, and a missing one reads "No cost" in grey. The
  // commission is compared with null and undefined, so that 0 is written as an amount and only an
  // unknown one becomes a dash.
  return (
    <dl className="flex flex-wrap justify-between gap-x-3 gap-y-1 text-xs">
      <Figure name="Total">{formatMoney(order.totalAmount)}</Figure>
      <Figure name="Paid" look="text-green-700">
        {formatMoney(order.advancePaid)}
      </Figure>
      <Figure name="Ready">{readyOfAll(order)}</Figure>
      {rights.seesMargins && (
        <Figure name="Margin" look={marginLook(order.marginPct)}>
          {marginText(order.marginPct)}
        </Figure>
      )}
      {rights.seesCommissions && (
        <Figure name="Comm.">
          {order.commissionTotal === null || order.commissionTotal === undefined
            ? '—'
            : formatMoney(order.commissionTotal)}
        </Figure>
      )}
    </dl>
  );
}

/**
 * The `div` keeps a name and its value together when the figures wrap onto a second line; a `dl`
 * may hold such groups.
 */
function Figure({ name, look = 'text-slate-900', children }: { name: string; look?: string; children: ReactNode }) {
  return (
    <div className="min-w-0">
      <dt className="text-[11px] text-slate-500">{name}</dt>
      <dd className={classNames('font-semibold tabular-nums', look)}>{children}</dd>
    </div>
  );
}

/**
 * Unlike `readyText`, which the table uses, this counts the item details when the order carries no
 * total: 2 ready, no total and 3 details give "2/3". A total of 0 is kept, as `??` replaces only
 * null and undefined.
 */
function readyOfAll({ readyItemsCount, totalItemsCount, itemDetails }: OrderListRow): string {
  return `${formatNumber(readyItemsCount)}/${formatNumber(totalItemsCount ?? itemDetails?.length)}`;
}
